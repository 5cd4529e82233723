/*
 * Shows one delivery area as a card with its outline and name, buttons to edit and delete it, and
 * three rows for products, delivery persons and payment mode. Editing goes straight to the map
 * screen with the area as a param. The other actions only report a step and the area to the
 * parent, which holds whatever opens next, so the card has no state.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { IconButton } from '../../components/IconButton';
import { OptionRow } from '../../components/window/OptionsSheet';
import { textOf, useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import type { EstoreDeliveryLocation } from '../../core/routes';
import { color, space } from '../../core/theme';
import { AreaShape } from './AreaShape';

/** The sheets and dialogs that the card of an area opens. */
export type AreaStep = 'products' | 'persons' | 'payment' | 'delete';

/**
 * `onStep` gets the area along with the step, so a parent can give every card the same function.
 * It should keep that function between renders: `memo` compares props by reference, and a new one
 * would draw all the cards again.
 */
type Props = { area: EstoreDeliveryLocation; onStep: (step: AreaStep, area: EstoreDeliveryLocation) => void };

/** A delivery area, with its products, delivery persons and payment mode. */
export const AreaCard = memo(({ area, onStep }: Props) => {
  const t = useText();
  // The counts appear in the row titles and also decide the colour of the edge. With 3 products
  // and 0 delivery persons the condition gives 0, so the edge is red; with 3 and 1 it has the
  // store's colour.
  const { area_name, products_count, delivery_boys_count, onetime_order_payment_mode } = area;
  // The labels of the two icon buttons begin with the area's name. In a list of several areas a
  // screen reader would otherwise read the same "edit" and "delete" on each card.
  return (
    // Red if nobody can order in the area, since it has no products or no delivery persons.
    <CardLayout
      label={area_name}
      edge={products_count && delivery_boys_count ? color.estore : color.danger}
      cardStyle={listCard}
      cardItemStyle={styles.area}
    >
      <View style={styles.head}>
        <AreaShape coordinates={area.coordinates} />
        <AppText kind="title" numberOfLines={2} style={styles.fill}>
          {area_name}
        </AppText>
        <IconButton
          name="edit-location-alt"
          label={`${area_name}: ${t('btn.edit')}`}
          color={color.estore}
          onPress={() => navigate('selectLocationMap', { item: area })}
        />
        <IconButton
          name="delete-outline"
          label={`${area_name}: ${t('btn.delete')}`}
          color={color.danger}
          onPress={() => onStep('delete', area)}
        />
      </View>
      <View style={styles.links}>
        <OptionRow
          title={`${t('estore.label.product')} (${products_count})`}
          subtitle={t('estore.messages.availableProductsforLocation')}
          icon={{ family: 'MaterialCommunityIcons', name: 'package-variant-closed' }}
          onPress={() => onStep('products', area)}
        />
        <OptionRow
          title={`${t('estore.label.deliveryPerson')} (${delivery_boys_count})`}
          subtitle={t('estore.messages.whoWillDeliveryTheOrder')}
          icon={{ family: 'MaterialCommunityIcons', name: 'moped' }}
          onPress={() => onStep('persons', area)}
        />
        <OptionRow
          title={t('estore.label.onetimePaymentMode')}
          subtitle={textOf('estore.paymentMode', onetime_order_payment_mode)}
          icon={{ family: 'MaterialCommunityIcons', name: 'cash' }}
          onPress={() => onStep('payment', area)}
        />
      </View>
    </CardLayout>
  );
});

/**
 * The negative right margin of `head` moves the icon buttons outwards, past the card's own
 * padding. `fill` lets the name take the width that the outline and buttons leave, so a long one
 * wraps to its two lines instead of pushing them out.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  area: { paddingTop: space.xs, paddingBottom: 0 },
  head: { minHeight: 58, flexDirection: 'row', alignItems: 'center', gap: 6, marginRight: -space.s },
  // Aligns the icons with the outline above, and the texts with the name.
  links: { marginBottom: -1, paddingLeft: 9 },
});
