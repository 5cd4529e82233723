/*
 * Places two cards side by side, one to take a payment and one with the balance. Both take their
 * edge colour from the sign of the balance and show a spinner until the customer is there.
 * Pressing the payment button opens a dialog with the customer as its subject, and the dialog gets
 * `reload` as its callback so that the balance can be fetched again.
 */
import { StyleSheet, View } from 'react-native';
import { ReceivePayment } from '../../billing/ReceivePayment';
import { ReceivePaymentModal } from '../../billing/ReceivePaymentModal';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { Spinner } from '../../components/Spinner';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { color, size, space } from '../../core/theme';
import { balanceText, type CustomerProfile } from '../customer';

type Props = { customer?: CustomerProfile; isLoading: boolean; reload: () => void };

/** A customer's balance, and the button for a payment. Unlike in the lists, a balance of 0 shows as a due. */
export function TopInfoCard({ customer, isLoading, reload }: Props) {
  const t = useText();
  // The dialog gets its id, number and amount from the customer passed to `open`, not from the
  // current props. Its amount is filled only above 0: a due of 120 gives 120, while 0 or -50 gives
  // none.
  const payment = useOpening<CustomerProfile>();
  const due = customer?.due ?? 0;
  // Positive means that the customer owes, negative that they paid ahead: -50 shows as an advance.
  // A customer still loading counts as 0, so the edges start in the colour for a due.
  const isDue = due >= 0;
  const edges = { borderColor: isDue ? '#F1B63E' : color.brand };
  const waiting = <Spinner size="large" color={color.brand} />;
  return (
    <View style={styles.row}>
      <CardLayout cardStyle={[styles.card, edges]} cardItemStyle={styles.content}>
        {isLoading || !customer ? waiting : <ReceivePayment onPress={() => payment.open(customer)} />}
      </CardLayout>
      <CardLayout cardStyle={[styles.card, edges]} cardItemStyle={styles.content}>
        {isLoading || !customer ? (
          waiting
        ) : (
          <>
            <AppText kind="amount" tone={isDue ? 'danger' : 'brand'}>
              {balanceText(due)}
            </AppText>
            <AppText kind="note" tone="inkSoft" align="center">
              {t(isDue ? 'payment.dueAmount' : 'payment.advance')}
            </AppText>
          </>
        )}
      </CardLayout>
      {payment.render((window, { id, mobile_no, due }) => (
        <ReceivePaymentModal {...window} customerId={id} mobileNo={mobile_no} amount={due > 0 ? due : undefined} callback={reload} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s, marginHorizontal: space.s },
  card: { flex: 1, margin: 0, borderLeftWidth: 2, borderRightWidth: 2 },
  content: { minHeight: size.main + 10, paddingVertical: space.xs, alignItems: 'center', justifyContent: 'center' },
});
