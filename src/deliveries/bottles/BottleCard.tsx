/*
 * Draws one customer's bottle balances as a card, with the name and a button above a table that
 * has a line for each product. The rows belong to the same customer, so the name and the id are
 * read from the first one. The name and the table lead to the history, while the button hands the
 * whole group to onReceive.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Table, TableHead, TableRow } from '../../components/list/Table';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { size, space } from '../../core/theme';
import type { BottleBalance } from './bottleActions';

/**
 * The card is memoised, so it skips a render while rows and onReceive keep their identity. Replace
 * the array to show new numbers; changing it in place would not show.
 */
type Props = { rows: BottleBalance[]; onReceive: (rows: BottleBalance[]) => void };

/** The empty bottles that a customer holds. Pressing the card opens their history. */
export const BottleCard = memo(({ rows, onReceive }: Props) => {
  const t = useText();
  // For an empty group this is undefined: the name stays blank and the history opens without a
  // customer.
  const [first] = rows;
  // Columns and cells are matched by position, so the cells below must keep this order: product,
  // opening, out, in, balance.
  const columns = [
    { title: t('label.product'), flex: 1.7 },
    { title: t('label.initialQty'), flex: 1, isFigure: true },
    { title: t('label.totalOut'), flex: 1, isFigure: true },
    { title: t('label.totalIn'), flex: 1, isFigure: true },
    { title: t('label.balance'), flex: 1.1, isFigure: true, isBold: true, isLarge: true },
  ];
  const openHistory = () => navigate('bottleList', { customerId: first?.buyer_customer_id });
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <Press accessibilityLabel={first?.name} onPress={openHistory} style={styles.name}>
          <AppText kind="strong" numberOfLines={2}>
            {first?.name}
          </AppText>
        </Press>
        <Button small look="outline" title={t('btn.receiveBottle')} about={first?.name} onPress={() => onReceive(rows)} />
      </View>
      <Press accessibilityRole="none" onPress={openHistory}>
        <Table>
          <TableHead columns={columns} />
          {rows.map(({ product_id, product_name, opening_qty, out_qty, in_qty, balance_qty }, index) => (
            <TableRow key={product_id} columns={columns} index={index} cells={[product_name, opening_qty, out_qty, in_qty, balance_qty]} />
          ))}
        </Table>
      </Press>
    </CardLayout>
  );
});

/**
 * The card has no side padding, so that the table reaches its edges. The head brings its own
 * padding instead.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 0, paddingBottom: 0 },
  head: { paddingHorizontal: space.s, paddingBottom: space.s, flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flex: 1, minHeight: size.touch, justifyContent: 'center' },
});
