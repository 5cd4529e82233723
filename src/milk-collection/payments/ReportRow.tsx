/*
 * Draws one entry of the payment report and lets the user delete it if it is a payment. The
 * columns are defined here for the table head as well as the rows, so that both share their
 * widths. Deleting goes from the bin to a question, and only after a yes to the service.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { TableRow } from '../../components/list/Table';
import { Press } from '../../components/Press';
import { t, useText } from '../../core/i18n';
import { dateDMFormat } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import { isEmpty } from '../../core/Lib/values';
import { askToDelete, showToast } from '../../core/messages';
import type { SellerPayment } from '../../core/slices/milkCollection/paymentReport';
import { color, radius, size, space } from '../../core/theme';
import { destroySellerPaymentAction } from './mcPaymentActions';

/**
 * A function, not a constant, so that the titles are translated at each call and follow the
 * language. The flex values add up to 100, so each is a percentage of the width. The order must
 * match the `cells` in `ReportRow`.
 */
export const reportColumns = () => [
  { title: t('collection.paymentReport.name'), flex: 17 },
  { title: t('collection.paymentReport.date'), flex: 13 },
  { title: t('collection.paymentReport.title'), flex: 18 },
  { title: t('collection.paymentReport.credit'), flex: 16, isFigure: true, isBold: true },
  { title: t('collection.paymentReport.debit'), flex: 16, isFigure: true, isBold: true },
  { title: t('collection.paymentReport.billDate'), flex: 13 },
  { title: '#', flex: 7 },
];

/**
 * Repeats the seller, day and amount in the question, so that the user can tell which of several
 * similar rows was pressed.
 */
const askToDeleteSellerPayment = ({ id, seller_customer, payment_date, amount }: SellerPayment) =>
  askToDelete({
    whom: `${seller_customer}\n${dateDMFormat(payment_date)}, ${money(amount)}`,
    message: t('message.warningDeleteMsg'),
    onYes: async () => {
      // The action dispatches the removal itself once the service has deleted the payment, so only
      // the toast is left to do. After a failure there is no toast.
      if ((await destroySellerPaymentAction({ id })).success) showToast(t('message.deleted'));
    },
  });

/** A purchase or a payment. Only payments can be deleted here. */
export const ReportRow = memo(({ payment, index }: { payment: SellerPayment; index: number }) => {
  useText(); // Renders again when the language changes.
  // `credited` picks the column for the amount: 250 gives '250' and '-' if it is set, otherwise
  // '-' and '250'. A set `buy_product` marks a purchase, which gets neither a bin nor a note.
  const { seller_customer: name, payment_date, title, credited, amount, pay_invoice_date, buy_product, notes } = payment;
  const day = dateDMFormat(payment_date);
  // The note is a second view below the table row, since it spans all columns. It takes its shade
  // from the same index: grey under row 1, white under row 2.
  return (
    <View>
      <TableRow
        index={index}
        columns={reportColumns()}
        cells={[
          name,
          day,
          title,
          credited ? amount : '-',
          credited ? '-' : amount,
          pay_invoice_date ? dateDMFormat(pay_invoice_date) : '',
          !buy_product && <Bin label={`${name}, ${day}: ${t('btn.delete')}`} onPress={() => askToDeleteSellerPayment(payment)} />,
        ]}
      />
      {!buy_product && !isEmpty(notes) && (
        <View style={[styles.note, index % 2 === 1 && styles.odd]}>
          <AppText kind="note" tone="inkSoft" numberOfLines={2}>
            {`${t('collection.label.note')}: ${notes}`}
          </AppText>
        </View>
      )}
    </View>
  );
});

/** A small icon with a press area of full size. */
const Bin = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Press accessibilityLabel={label} onPress={onPress} style={styles.target}>
    <View style={styles.bin}>
      <Icon name="delete" size={18} color={color.white} />
    </View>
  </Press>
);

/**
 * `odd` must come after `note` in the style array, because it replaces the white background.
 */
const styles = StyleSheet.create({
  // Covers the lower line of the row above, since the note belongs to that row.
  note: {
    marginTop: -1,
    paddingHorizontal: space.xs,
    paddingBottom: 6,
    borderBottomWidth: 0.5,
    borderColor: '#c2c2c2',
    backgroundColor: color.white,
  },
  odd: { backgroundColor: '#e8e8e8' },
  target: { width: size.touch, height: size.touch, alignItems: 'center', justifyContent: 'center' },
  bin: { width: 28, height: 28, borderRadius: radius.round, alignItems: 'center', justifyContent: 'center', backgroundColor: color.danger },
});
