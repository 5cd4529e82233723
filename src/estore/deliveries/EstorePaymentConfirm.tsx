/*
 * Completes a delivery. For an unpaid order it loads the ways to pay, lets the user choose one and
 * sends that choice with the new status. For a paid order there is nothing to load or choose, and
 * a note takes the place of the options. The amount and the paid mark come from the screen before,
 * and the choice is kept as the `active` mark within the list of methods.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { useInitialValues } from '../../components/form/useInitialValues';
import { CardLoader } from '../../components/list/Placeholders';
import { FootStrip, Page } from '../../components/Page';
import { Shelf } from '../../components/Shelf';
import { useLeave } from '../../components/useLeave';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { color, radius, shadow, space } from '../../core/theme';
import type { PaymentMethod } from './delivery';
import { estoreAvailablePaymentMethods, updateOnetimeOrderDeliveryStatus } from './estoreDeliveryActions';
import { PaymentTypeComponent } from './PaymentTypeComponent';

/** The last step of a delivery, with the choice of how the buyer pays. If the order was paid online, the user only completes it. */
export default function EstorePaymentConfirm({ route }: ScreenProps<'estoreOTDeliveryPaymentConfirm'>) {
  const t = useText();
  const { estoreOnetimeOrderId, finalAmountToPay, isPaid } = route.params;
  const { goBack, navigate } = useLeave();
  const [methods, setMethods] = useState<PaymentMethod[]>([]);
  // Starts as true only if there are methods to wait for; a paid order would otherwise show the
  // placeholder for good, as only the callback below ends it.
  const [isLoading, setLoading] = useState(!isPaid);
  const [isSending, setSending] = useState(false);

  // For a paid order this passes `false` in place of a loader.
  useInitialValues(!isPaid && estoreAvailablePaymentMethods, ({ paymentMethods }) => {
    setMethods(paymentMethods);
    setLoading(false);
  });

  // Marks the chosen method and clears the mark on the others, like radio buttons. With cash
  // active, choosing a second method gives cash `active: false` and the second one `active: true`.
  // It compares by `value`, which is also the React key, so the values have to be unique. Nothing
  // is sent yet.
  const choose = (value: string) => setMethods(methods.map((method) => ({ ...method, active: method.value === value })));

  async function complete() {
    setSending(true);
    // Takes the marked method, which may be one the server had marked already and the user never
    // touched. For a paid order the list is empty, so this is undefined and the status goes out
    // without a way of payment.
    const deliveredPaymentMode = methods.find(({ active }) => active)?.value;
    const { success, message } = await updateOnetimeOrderDeliveryStatus({
      estoreOnetimeOrderId,
      status: 'delivered',
      deliveredPaymentMode,
    });
    setSending(false);
    // Goes to the list of deliveries and not one step back, as the details behind this screen are
    // done with. After a failure the user stays here with their choice kept and can send it again.
    if (success) navigate('estoreDeliveryList');
    showSnackbarMessage({ message: success ? t('message.recordUpdated') : message, isError: !success, delay: 500 });
  }

  // While the request runs, the back button is disabled and the other one shows the progress. The
  // list of methods has the role of a radio group, as only one can be chosen.
  return (
    <Page
      foot={
        <FootStrip style={styles.foot}>
          <View style={styles.total}>
            <AppText kind="title" style={styles.fill}>
              {t('estore.label.totalAmount')}
            </AppText>
            <AppText style={styles.amount}>{money(finalAmountToPay)}</AppText>
          </View>
          <View style={styles.buttons}>
            <Button look="plain" title={t('estore.label.back')} disabled={isSending} onPress={goBack} style={styles.fill} />
            <Button title={t('estore.label.doneDelivery')} loading={isSending} onPress={complete} style={styles.wide} />
          </View>
        </FootStrip>
      }
    >
      <ScrollView role="radiogroup" contentContainerStyle={styles.page}>
        <Shelf behind={90} />
        <AppText kind="title" tone="white">
          {t('estore.label.paymentOptions')}
        </AppText>
        {isPaid && (
          <View style={styles.paid}>
            <AppText>Payment received online. You can now proceed to click on the 'Done Delivery' button to complete the order.</AppText>
          </View>
        )}
        {isLoading ? (
          <CardLoader />
        ) : (
          methods.map((method) => <PaymentTypeComponent key={method.value} method={method} onSelect={() => choose(method.value)} />)
        )}
      </ScrollView>
    </Page>
  );
}

/**
 * In the row of buttons, `fill` and `wide` share the width left by the gap as 1 to 2: of 300, the
 * back button gets 100 and the final step 200.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  wide: { flex: 2 },
  page: { padding: space.s, paddingTop: space.xs, gap: space.s },
  paid: { padding: space.m, borderRadius: radius.card, backgroundColor: color.white, ...shadow.card },
  foot: { borderTopLeftRadius: radius.panel, borderTopRightRadius: radius.panel, backgroundColor: color.white, ...shadow.float },
  total: { flexDirection: 'row', alignItems: 'center', paddingTop: space.s, paddingHorizontal: space.m },
  amount: { fontSize: 28, lineHeight: 38, fontWeight: '700', fontVariant: ['tabular-nums'] },
  buttons: { flexDirection: 'row', gap: space.s, padding: space.s },
});
