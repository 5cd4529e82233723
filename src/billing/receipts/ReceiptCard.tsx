/*
 * Draws one uploaded receipt as a card with the customer, date, amount, status, note and a small
 * picture that opens in full. The status decides the colour of the edge, the colour of the status
 * word and whether the buttons appear. The card keeps no state: a press hands the whole receipt to
 * the callbacks, and the card changes when the list passes it a row with a new status.
 */
import { Image, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import { navigate } from '../../core/navigation';
import { color, radius, space, type Tone } from '../../core/theme';
import type { PaymentReceipt } from './paymentReceiptActions';

type Props = {
  receipt: PaymentReceipt;
  /** The newer and the older screens use different greens. */
  approvedTone: Tone;
  /**
   * ReceiptList passes `approve` from useReceipts, which opens the payment form. If the payment is
   * already recorded and only the new status failed to load, it just loads that status again.
   */
  onApprove: (receipt: PaymentReceipt) => void;
  /**
   * A press doesn't reject at once: useReceipts first asks for confirmation, and the row changes
   * only after the service has accepted the rejection.
   */
  onReject: (receipt: PaymentReceipt) => void;
};

export function ReceiptCard({ receipt, approvedTone, onApprove, onReject }: Props) {
  const t = useText();
  const { status, date, amount, note, customer_name, receipt_image_url: url } = receipt;
  // Every status needs an entry here, because the edge colour is looked up through it. `as const`
  // keeps the values as literal names, so that they can index `color`.
  const tone = { under_review: 'pending', approved: approvedTone, rejected: 'rejected' } as const;
  // Only a receipt under review uses different tones for edge and word: `pending` and
  // `pendingText`. An approved one with approvedTone `brand` gets `brand` for both.
  const wordTone = status === 'under_review' ? 'pendingText' : tone[status];
  return (
    <CardLayout edge={color[tone[status]]} cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.row}>
        <AppText kind="strong" numberOfLines={1} style={styles.fill}>
          {customer_name}
        </AppText>
        <AppText kind="note" tone="inkSoft">
          {dateHFormat(date)}
        </AppText>
      </View>
      <View style={[styles.row, styles.wrap]}>
        {/* The non-breaking space keeps the ₹ and the figure on one line. */}
        <AppText>{`${t('label.amount')}: ${money(amount).replace(' ', '\u00A0')}`}</AppText>
        <AppText kind="strong" tone={wordTone}>
          {t(`btn.${status}`)}
        </AppText>
      </View>
      {note?.trim() && (
        <AppText kind="note" tone="inkSoft">
          {note}
        </AppText>
      )}
      {url && (
        <Press
          accessibilityLabel={`${customer_name}: ${t('tabs.paymentReceipt')}`}
          onPress={() => navigate('showImage', { url })}
          style={styles.picture}
        >
          <Image source={{ uri: url }} style={styles.fill} />
        </Press>
      )}
      {status === 'under_review' && (
        <ButtonRow>
          <Button small look="outline" title={t('btn.approve')} about={customer_name} onPress={() => onApprove(receipt)} />
          <Button small look="dangerText" title={t('btn.reject')} about={customer_name} onPress={() => onReject(receipt)} />
        </ButtonRow>
      )}
    </CardLayout>
  );
}

/**
 * `fill` has two uses: it gives the name the width that the date leaves free, and it stretches the
 * image over its 50 by 50 box. The box needs `overflow: 'hidden'` so that its round border also
 * clips the image.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: space.s, gap: space.xs },
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  // With a large font, the status moves below the amount.
  wrap: { flexWrap: 'wrap', justifyContent: 'space-between' },
  picture: { width: 50, height: 50, borderWidth: 1, borderRadius: radius.round, borderColor: color.line, overflow: 'hidden' },
});
