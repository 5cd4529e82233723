/*
 * Draws one invoice as a card in a list, along with the placeholder cards for the time before the
 * list has loaded. A button that fills the card lies beneath the texts and opens the detail
 * screen, while the phone number has its own button on top. The amount still to pay decides one
 * tone, used for both the card's edge and the amount badge. That tone function is exported, so
 * that other lists can colour an invoice in the same way.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { Bone, Skeleton } from '../../components/list/Placeholders';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import type { Invoice } from '../../core/slices/v2Invoices';
import { color, radius, space } from '../../core/theme';
import { call } from '../../customers/CallButton';
import { AmountBadge } from '../AmountBadge';
import { invoicePeriod } from '../payments/payment';

/** Red for an invoice that is not fully paid. */
export const toneOf = ({ amount_to_pay }: Invoice) => (amount_to_pay > 0 ? 'danger' : 'brand');

/**
 * `index` is the place in the list counted from 0, and is shown counted from 1.
 */
type Props = { invoice: Invoice; index: number };

/** An invoice in the list. Pressing the card opens it, and pressing the phone number calls the customer. */
export const InvoiceRow = memo(({ invoice, index }: Props) => {
  // `memo` compares `invoice` and `index` by identity, so a changed invoice has to come as a new
  // object for the row to redraw. Altering the old one in place would leave the card as it was.
  const t = useText();
  const { customer_name, mobile_no, invoice_number, amount_to_pay } = invoice;
  // Index 0 with the name Asha gives "1. Asha". The text is also the spoken label of the button
  // that fills the card, which has no text of its own.
  const title = `${index + 1}. ${customer_name}`;
  // The filling button must come first, since later siblings are drawn above it. Placed last, it
  // would cover the phone number and take its presses. The call puts +91 before `mobile_no`, so
  // that field must hold the number without a country code.
  return (
    <CardLayout edge={color[toneOf(invoice)]} cardStyle={listCard} cardItemStyle={styles.card}>
      <Press accessibilityLabel={title} onPress={() => navigate('v2InvoiceDetail', { preInvoiceData: invoice })} style={styles.whole} />
      <View style={[styles.row, styles.through]}>
        <AppText kind="strong" numberOfLines={1} style={styles.fill}>
          {title}
        </AppText>
        <View style={styles.ring}>
          <Icon name="read-more" size={18} color={color.brandDark} />
        </View>
      </View>
      <View style={[styles.row, styles.between]}>
        <Press accessibilityLabel={mobile_no} onPress={() => call(`+91${mobile_no}`)} hitSlop={6} style={styles.call}>
          <Icon name="call" size={18} color={color.brandDark} />
          <AppText tone="brandDark">{mobile_no}</AppText>
        </Press>
        <AmountBadge amount={amount_to_pay} tone={toneOf(invoice)} />
      </View>
      <AppText kind="note" tone="inkSoft" numberOfLines={1} style={styles.through}>
        {`${t('v2.invoices.label.invoiceRef')}: #${invoice_number}  (${invoicePeriod(invoice)})`}
      </AppText>
    </CardLayout>
  );
});

/**
 * Uses the same card and row styles as a real invoice, so the list shifts little when the rows
 * replace it.
 */
export const InvoiceRowsLoader = () => (
  <Skeleton rows={4}>
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.row}>
        <View style={[styles.fill, styles.bones]}>
          <Bone width="55%" height={15} />
          <Bone width="35%" height={13} />
          <Bone width="75%" height={11} />
        </View>
        <Bone width={30} height={30} round />
      </View>
    </CardLayout>
  </Skeleton>
);

/**
 * The two values of `pointerEvents` are not interchangeable. 'box-none' lets the empty part of the
 * row pass presses on but keeps its children pressable, whereas 'none' on that row would also
 * silence the phone number.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 8, gap: 2 },
  whole: { ...StyleSheet.absoluteFill },
  // Presses on the texts go through to the button behind them, which fills the card. Only the phone number has a press of its own.
  through: { pointerEvents: 'none' },
  between: { justifyContent: 'space-between', pointerEvents: 'box-none' },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1 },
  ring: {
    width: 30,
    height: 30,
    borderWidth: 1,
    borderRadius: radius.round,
    borderColor: color.line,
    alignItems: 'center',
    justifyContent: 'center',
  },
  call: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  bones: { gap: space.s, paddingVertical: space.s },
});
