/*
 * Shows one invoice, starting with the copy that the previous screen passed along, so there is
 * something to see before any request. The state holds that copy, and the cards, reports, share
 * window and payment form all read from it. After a payment, `showPayment` fetches the invoice
 * again, which updates all of them at once. The foot opens either the menu or the share window,
 * and the menu leads on to the reports and the payment form.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout } from '../../components/CardLayout';
import { Foot, Page } from '../../components/Page';
import { Picture } from '../../components/Picture';
import { Shelf } from '../../components/Shelf';
import { useUpdate } from '../../components/useUpdate';
import { type Option, OptionsSheet } from '../../components/window/OptionsSheet';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { dateHFormat, readDate } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import { MyNavigate } from '../../core/MyNavigate';
import type { ScreenProps } from '../../core/routes';
import { noteLoss } from '../../core/server/losses';
import type { Invoice } from '../../core/slices/v2Invoices';
import { space } from '../../core/theme';
import { ReceivePaymentModal } from '../ReceivePaymentModal';
import { InvoiceProducts } from './InvoiceProducts';
import { getInvoiceDetail } from './invoiceActions';
import { PricingDescription } from './PricingDescription';
import { ShareInvoiceWindow } from './ShareInvoiceWindow';

/**
 * One value for both windows, so they can't be open together. The payment form has its own
 * opening, since it is opened from the menu, which stays open.
 */
type Opened = 'options' | 'share';

/** The details of an invoice, with buttons to share it, to receive a payment and to open the customer's reports. */
export default function InvoiceDetail({ route }: ScreenProps<'v2InvoiceDetail'>) {
  const t = useText();
  // The route's invoice is just the first value. Later changes come from `refetchInvoiceData`, not
  // from the route.
  const [invoice, setInvoice] = useState(route.params.preInvoiceData);
  const [opened, setOpened] = useState<Opened>();
  const close = () => setOpened(undefined);
  const payment = useOpening();
  // Read from the state, so the payment form gets the new balance after a refetch. A negative
  // `customer_total_due` is an advance: -250 is shown as an available 250, while 0 or more shows
  // no note.
  const { invoice_id, customer_id, mobile_no, amount_to_pay, customer_total_due } = invoice;
  // Limits the summary and detail reports to the period of this invoice. The payment history takes
  // just the customer and isn't limited to these days.
  const days = { customerId: customer_id, startDate: readDate(invoice.start_date), endDate: readDate(invoice.end_date) };

  // Replaces the invoice on the screen with the server's current one. `isBGCall` comes from
  // `useUpdate` and is passed on to the request.
  const refetchInvoiceData = useUpdate(async (isBGCall) => {
    const result = await getInvoiceDetail({ invoiceId: invoice_id, isBGCall });
    // If the request fails, the old invoice stays visible. The result is returned either way, so
    // that `useUpdate` learns of the failure.
    if (result.success) setInvoice(result.invoice);
    return result;
  });
  // Runs as the payment form's `callback`, so the payment is already saved. A refetch that fails
  // here doesn't mean that the payment failed.
  async function showPayment() {
    // Otherwise, the list would still show the invoice as unpaid.
    if (!(await refetchInvoiceData())) noteLoss();
  }
  /** The menu stays open for when the user returns. */
  const linkTo = (title: string, icon: Option['icon'], onPress: () => void) => ({ title, icon, keepsOpen: true, onPress });

  return (
    <Page
      foot={
        <Foot>
          <Button look="plain" title={t('btn.more')} onPress={() => setOpened('options')} style={styles.fill} />
          <Button
            title={t('v2.invoices.btn.shareInvoice')}
            icon={{ name: 'share' }}
            onPress={() => setOpened('share')}
            style={styles.wide}
          />
        </Foot>
      }
    >
      <ScrollView contentContainerStyle={styles.page}>
        <Shelf behind={70} />
        <View style={styles.top}>
          <Picture name="InvoiceImg" size={56} disc={90} />
        </View>
        <ProfileCard invoice={invoice} />
        <InvoiceProducts invoice={invoice} />
        <PricingDescription invoice={invoice} />
        {customer_total_due < 0 && (
          <AppText kind="note" tone="inkSoft" align="center" style={styles.advance}>
            {`Available advance balance is ${money(Math.abs(customer_total_due))} on ${dateHFormat()}.`}
          </AppText>
        )}
      </ScrollView>
      <OptionsSheet
        visible={opened === 'options'}
        onClose={close}
        title={t('btn.more')}
        options={[
          linkTo(t('label.summaryReport'), { name: 'summarize' }, () => MyNavigate.kxSummaryOrderReport(days)),
          linkTo(t('label.detailReport'), { name: 'list-alt' }, () => MyNavigate.kxDetailOrderReport(days)),
          linkTo(t('tabs.paymenthistory'), { name: 'history' }, () => MyNavigate.kxPaymentHistoryReport({ id: customer_id })),
          linkTo(t('btn.receiveCash'), { family: 'FontAwesome', name: 'money' }, () => payment.open()),
        ]}
      />
      <ShareInvoiceWindow visible={opened === 'share'} onClose={close} invoice={invoice} />
      {payment.render((window) => (
        <ReceivePaymentModal
          {...window}
          customerId={customer_id}
          customerName={invoice.customer_name}
          mobileNo={mobile_no}
          amount={amount_to_pay}
          callback={() => void showPayment()}
        />
      ))}
    </Page>
  );
}

/**
 * Tells whose invoice it is, with its period and number. The address is cut to one line, and the
 * period and number wrap onto two lines when they don't fit side by side.
 */
function ProfileCard({ invoice }: { invoice: Invoice }) {
  const t = useText();
  return (
    <CardLayout cardStyle={styles.card} cardItemStyle={styles.who}>
      <AppText kind="title" align="center">
        {invoice.customer_name}
      </AppText>
      <AppText align="center">{invoice.mobile_no}</AppText>
      <AppText tone="inkSoft" align="center" numberOfLines={1}>
        {invoice.address}
      </AppText>
      <View style={styles.ref}>
        <AppText kind="note" tone="inkSoft">
          {`${dateHFormat(invoice.start_date)} - ${dateHFormat(invoice.end_date)}`}
        </AppText>
        <AppText kind="note" tone="inkSoft">
          {`${t('v2.invoices.label.invoiceRef')}: #${invoice.invoice_number}`}
        </AppText>
      </View>
    </CardLayout>
  );
}

/**
 * `fill` and `wide` share the foot one to two: of 300 points without gaps, the menu button gets
 * 100 and the share button 200.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  wide: { flex: 2 },
  page: { paddingBottom: space.s },
  top: { alignItems: 'center', paddingTop: space.xs },
  card: { marginVertical: space.xs },
  who: { paddingVertical: space.s },
  ref: { marginTop: space.xs, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: space.s },
  advance: { marginHorizontal: space.s },
});
