/*
 * Shows the part of a purchase that comes after the seller, and keeps none of the input itself.
 * The fields take their values from `entry` or `when`. A change goes back through `act` as an
 * event, or through the callbacks of `when`, and the next render shows the result. The one piece
 * of local state is whether the product sheet is open. The outer view is measured as 'form' so
 * that `view` can relate it to the rest of the scrolling page.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardLayout } from '../../components/CardLayout';
import { DateField } from '../../components/form/DateField';
import { Field, PickField } from '../../components/form/Field';
import { NoData } from '../../components/list/NoData';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { getFutureDateFromDate } from '../../core/Lib/dates';
import { BUY_TYPES } from '../../core/slices/milkCollection/buyTypes';
import type { SellerProduct } from '../../core/slices/milkCollection/sellers';
import { space } from '../../core/theme';
import { ChartChoices, ShiftChoices } from '../MilkChoices';
import { FigureFields } from './FigureFields';
import type { Buying } from './useBuying';
import type { useFiguresInView } from './useFiguresInView';
import type { useShift } from './useShift';

/**
 * The first three props are results of hooks that BuyMilkProduct calls. Calling those hooks here
 * instead would give the form a state of its own, apart from the seller field and the buttons.
 */
type Props = {
  buying: Buying;
  /**
   * Attendance and the purchase use the same date and shift, so a change in this form also reaches
   * both of them.
   */
  when: ReturnType<typeof useShift>;
  /**
   * This has to be the object whose `page` is the ref of the surrounding ScrollView, because the
   * views measured here lie inside that page.
   */
  view: ReturnType<typeof useFiguresInView>;
  /** The products that the dairy buys from the seller. */
  products: readonly SellerProduct[];
};

/** The fields of a purchase: date, product, shift, figures and note. */
export function BuyMilkForm({ buying, when, view, products }: Props) {
  // `entry.product` decides what the form shows. The chart choice appears for the type `fatSnf`
  // alone, and without a product it stays hidden, because the optional chain gives undefined.
  const { entry, errors, act } = buying;
  const t = useText();
  // The sheet can open before there is a seller. The list is empty then, as it is for a seller
  // without products, and `entry.seller` decides which of the two messages explains it.
  const [isChoosing, setChoosing] = useState(false);
  return (
    // Android draws cards above everything beside them that has no shadow. This view keeps them below the seller, who stays at the top.
    <View collapsable={false} {...view.measure('form')}>
      <CardLayout cardStyle={styles.card} cardItemStyle={styles.content}>
        <View style={styles.row}>
          <DateField
            required
            label={t('collection.label.purchaseDate')}
            value={when.date}
            max={getFutureDateFromDate(new Date(), 31)}
            onChange={when.pickDate}
            boxStyle={styles.field}
          />
          <PickField
            required
            label={t('collection.label.selectAProduct')}
            placeholder={t('collection.label.selectAProduct')}
            text={entry.product?.product_name}
            error={errors.product}
            open={isChoosing}
            onPress={() => setChoosing(true)}
            boxStyle={styles.field}
          />
        </View>
        <ShiftChoices value={when.shift} onChange={when.pickShift} style={styles.choices} />
        {entry.product?.buy_type === BUY_TYPES.fatSnf && (
          <ChartChoices value={entry.milkType} onChange={(milkType) => act({ type: 'milk', milkType })} style={styles.choices} />
        )}
        <FigureFields buying={buying} view={view} />
        <Field
          label={t('collection.label.note')}
          placeholder={t('collection.label.enterNote')}
          value={entry.note ?? ''}
          onChangeText={(text) => act({ type: 'typed', field: 'note', text })}
          onFocus={() => view.onFieldFocus()}
          maxLength={100}
          boxStyle={styles.note}
        />
      </CardLayout>
      <OptionsSheet
        visible={isChoosing}
        onClose={() => setChoosing(false)}
        title={t('label.selectProduct')}
        height={0.7}
        options={products.map((product) => ({
          title: product.product_name,
          chosen: product.id === entry.product?.id,
          // The event carries the whole product, while the mark for the chosen one compares ids.
          // After a reload the list may hold new objects for the same products, and a comparison
          // of references would lose the mark.
          onPress: () => act({ type: 'product', product }),
        }))}
        empty={<NoData text={t(entry.seller ? 'message.productNotCreated' : 'collection.label.selectSeller')} />}
      />
    </View>
  );
}

/**
 * `field` combines `flexGrow: 1` with `flexBasis: 0`, so the date and the product get equal widths
 * whatever their text. In a row of 330 with a gap of 10, each is 160 wide.
 */
const styles = StyleSheet.create({
  card: { marginVertical: 0 },
  content: { paddingTop: 2, paddingBottom: space.s },
  row: { flexDirection: 'row', gap: space.s },
  field: { flexGrow: 1, flexBasis: 0, marginTop: space.m },
  choices: { marginTop: space.s },
  note: { marginTop: space.m },
});
