/*
 * Shows a customer's invoices in a sheet and hands the tapped one to the caller as a whole object.
 * The rows are kept in local state, and a single empty-list component covers waiting, no invoices
 * and no customer. Filling in the amount is left to `handleInvoiceSelect`.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { useInitialValues } from '../../components/form/useInitialValues';
import { ActivityLoaderContent } from '../../components/list/Placeholders';
import { Press } from '../../components/Press';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import type { Invoice } from '../../core/slices/v2Invoices';
import { ruledRow, size, space } from '../../core/theme';
import { getCustomerInvoices } from '../invoices/invoiceActions';
import { invoicePeriod } from './payment';

type Props = { visible: boolean; onClose: () => void; customerId?: number; handleInvoiceSelect: (invoice: Invoice) => void };

/** Lets the user pick one of a customer's invoices, to fill in its unpaid amount. */
export function InvoiceBalanceModal({ visible, onClose, customerId, handleInvoiceSelect }: Props) {
  const t = useText();
  // Undefined means that no answer has come yet, while an empty array means that the customer has
  // no invoices.
  const [invoices, setInvoices] = useState<Invoice[]>();
  // Without a customer there is nothing to request, so false takes the place of the loading
  // function. The comparison with undefined lets an id of 0 count as a customer.
  useInitialValues(
    customerId !== undefined && (() => getCustomerInvoices({ customerId })),
    (result) => setInvoices(result.invoices),
    onClose,
  );

  // With customer 5 and no answer yet this is true and the loader shows. Once `[]` arrives it is
  // false and the "no data" text shows. Without a customer it is false from the start, so the hint
  // to select one appears instead of an endless loader.
  const isLoading = customerId !== undefined && !invoices;
  return (
    <Sheet visible={visible} onClose={onClose} title="Select an Invoice" plain closeTitle={t('btn.cancel')}>
      <FlatList
        data={invoices}
        keyExtractor={({ invoice_id }) => String(invoice_id)}
        ListEmptyComponent={
          isLoading ? (
            <ActivityLoaderContent />
          ) : (
            <AppText tone="danger" align="center" style={styles.note}>
              {customerId === undefined ? 'Please select the customer before choosing the invoice.' : t('message.noDataFound')}
            </AppText>
          )
        }
        renderItem={({ item }) => (
          <Press
            onPress={() => {
              // Runs before `onClose`, so the caller already has the invoice when it is told to
              // close.
              handleInvoiceSelect(item);
              onClose();
            }}
            style={styles.row}
          >
            <View style={styles.fill}>
              <AppText kind="strong">{`${t('v2.invoices.label.invoiceRef')}: #${item.invoice_number}`}</AppText>
              <AppText kind="note" tone="inkSoft">
                {invoicePeriod(item)}
              </AppText>
            </View>
            <View>
              <AppText kind="amount" tone={item.amount_to_pay > 0 ? 'danger' : 'brandDark'} align="right">
                {money(item.amount_to_pay)}
              </AppText>
              <AppText kind="note" tone="brandDark" align="right">
                Select Invoice
              </AppText>
            </View>
          </Press>
        )}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  note: { padding: space.l, fontWeight: '700' },
  row: { ...ruledRow, minHeight: size.main, paddingVertical: space.s, marginHorizontal: space.m },
});
