/*
 * Draws one milk purchase as a card, with the seller and a menu button on top and two columns of
 * details below. Everything shown comes from the `purchase` prop, and the card keeps no state. The
 * menu button hands the whole purchase back through `onMore`, so the parent decides what opens.
 * `Value` draws the labelled details, while fat, SNF, chart and note are left out when the
 * purchase has none.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { IconButton } from '../../components/IconButton';
import { textOf, useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import { isEmpty } from '../../core/Lib/values';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import { color, space } from '../../core/theme';

/**
 * `onMore` receives the purchase as its argument, so a parent can give the same function to each
 * card. That lets `memo` skip cards whose purchase is unchanged; a new function at each render
 * would defeat it.
 */
type Props = { purchase: MilkPurchase; onMore: (purchase: MilkPurchase) => void };

/**
 * The keys must match the values of `milk_type`, which indexes this object. `as const` keeps the
 * text keys as literal types rather than plain strings.
 */
const charts = { cow: 'collection.label.cowChart', buffalo: 'collection.label.buffaloChart' } as const;

/** A purchase in the detail report. */
export const PurchaseCard = memo(({ purchase, onMore }: Props) => {
  const t = useText();
  const { code, name, product_name, quantity, unit, day_shift, fat, snf, milk_type, rate, total_amount, note } = purchase;
  // A null `milk_type` stays null here, which leaves out the chart line below. With 'cow', this
  // becomes 'collection.label.cowChart', which is translated where it is shown.
  const chart = milk_type && charts[milk_type];
  // `Number()` comes before `toFixed`, so a total that arrives as text works too: '120.5' becomes
  // '120.50' before `money` formats it. Fat, SNF and note go through `!isEmpty(...)`, which gives
  // a boolean; with a bare `&&`, a 0 would be put straight into a `View`, and React Native only
  // accepts text inside a text component.
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <AppText kind="strong" numberOfLines={1} style={styles.fill}>
          {`#${code} ${name}`}
        </AppText>
        <IconButton
          label={`${t('btn.more')}: ${name}`}
          name="more-vert"
          color={color.inkSoft}
          onPress={() => onMore(purchase)}
          style={styles.more}
        />
      </View>
      <View style={styles.sides}>
        <View style={styles.left}>
          <Value label={t('collection.table.product')} value={product_name} />
          <View style={styles.pair}>
            <Value label={t('collection.table.qty')} value={`${quantity} ${textOf('sUnit', unit)}`} isBold />
            <Value label={t('collection.table.shift')} value={day_shift} />
          </View>
          <View style={styles.pair}>
            {!isEmpty(fat) && <Value label={t('collection.table.fat')} value={fat} isBold />}
            {!isEmpty(snf) && <Value label={t('collection.table.snf')} value={snf} isBold />}
          </View>
        </View>
        <View style={styles.right}>
          <AppText kind="note">{dateHFormat(purchase.purchase_date)}</AppText>
          {milk_type && <Value isRight label={t('collection.label.chart')} value={chart && t(chart)} />}
          <Value isRight label={t('collection.table.rate')} value={`${money(rate)}/L`} />
          <AppText tone="inkSoft" align="right">
            {`${t('collection.table.total')}: `}
            <AppText kind="amount">{`${money(Number(total_amount).toFixed(2))} /-`}</AppText>
          </AppText>
        </View>
      </View>
      {!isEmpty(note) && (
        <AppText kind="note" tone="inkSoft" numberOfLines={2} style={styles.note}>
          {`${t('collection.label.note')}: ${note}`}
        </AppText>
      )}
    </CardLayout>
  );
});

type ValueProps = { label: string; value?: number | string | null; isBold?: boolean; isRight?: boolean };

/**
 * The value is nested in the text of the label, so both wrap as one paragraph. A null or undefined
 * value leaves the label with nothing after it.
 */
const Value = ({ label, value, isBold = false, isRight = false }: ValueProps) => (
  <AppText kind="note" tone="inkSoft" align={isRight ? 'right' : undefined}>
    {`${label}: `}
    <AppText kind="note" style={isBold && styles.bold}>
      {value}
    </AppText>
  </AppText>
);

/**
 * The card has no padding on the right, so that the menu button reaches its edge; `sides` and
 * `note` bring their own space there instead. The negative margin of `more` takes 12 points off
 * the height that the button adds to the header.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  card: { paddingVertical: 8, paddingRight: 0 },
  head: { flexDirection: 'row', alignItems: 'center' },
  more: { width: 44, marginVertical: -6 },
  sides: { flexDirection: 'row', gap: space.s, paddingRight: space.s },
  left: { flexGrow: 1, flexShrink: 1, gap: 2 },
  pair: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  // Leaves enough room for the total on one line.
  right: { maxWidth: '60%', alignItems: 'flex-end', gap: 2 },
  note: { marginTop: space.xs, marginRight: space.s },
});
