/*
 * Draws one buyer as a pressable row. The whole row is a single button, labelled with the name for
 * screen readers.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { Disc } from '../../components/Picture';
import { Press } from '../../components/Press';
import { dateHFormat } from '../../core/Lib/dates';
import { color, ruledRow, space } from '../../core/theme';
import type { EstoreBuyerCustomer } from './buyer';

/**
 * `onPress` is given the customer, so a list can pass one and the same function to all its cards.
 * That matters for `memo`, which skips a redraw only while both props are unchanged; a new
 * function for each render would defeat it.
 */
type Props = { customer: EstoreBuyerCustomer; onPress: (customer: EstoreBuyerCustomer) => void };

/** A buyer in the list, with the date when they joined. */
export const CustomerCard = memo(({ customer, onPress }: Props) => (
  <Press accessibilityLabel={customer.name} onPress={() => onPress(customer)} style={styles.row}>
    <Disc side={44} style={styles.disc}>
      <Icon name="person-outline" size={24} color={color.white} />
    </Disc>
    <View style={styles.texts}>
      <AppText kind="strong" numberOfLines={1} style={styles.name}>
        {customer.name}
      </AppText>
      <AppText kind="note" tone="inkSoft">
        {dateHFormat(customer.created_at)}
      </AppText>
    </View>
    <Icon name="chevron-right" color={color.inkSoft} />
  </Press>
));

/**
 * `texts` takes the width left between the disc and the arrow, which makes a long name end in dots
 * on its single line. Capitals are added in the drawing only, and the name itself stays as it was
 * entered.
 */
const styles = StyleSheet.create({
  row: { ...ruledRow, minHeight: 64, paddingHorizontal: space.m, backgroundColor: color.white },
  disc: { backgroundColor: color.estore },
  texts: { flex: 1 },
  name: { textTransform: 'capitalize' },
});
