/*
 * Shows one order to the person who delivers it and leads to one of two ends: on to the payment
 * screen, or a refusal with a reason. The order is loaded by its id and kept in this screen. It is
 * replaced by the server's answer to a refusal, and by a changed row in the shared list of
 * deliveries, which is how a delivery completed on the payment screen gets here. The buttons
 * follow the order's status, so a new order object is enough to update them.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { CardLoader } from '../../components/list/Placeholders';
import { Foot, Page, PageScroller } from '../../components/Page';
import { Shelf } from '../../components/Shelf';
import { ConfirmDialog } from '../../components/window/ConfirmDialog';
import { textOf, useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { isEmpty } from '../../core/Lib/values';
import { showSnackbarMessage } from '../../core/messages';
import { navigate } from '../../core/navigation';
import type { ScreenProps } from '../../core/routes';
import { useAppSelector } from '../../core/store';
import { color, space } from '../../core/theme';
import { esoreOnetimeOrderStatusJson } from '../estoreStatus';
import type { WholeOrder } from '../orders/order';
import { wholeOrder } from '../orders/orderActions';
import { useWholeOrder } from '../orders/useWholeOrder';
import { updateOnetimeOrderDeliveryStatus } from './estoreDeliveryActions';
import { OrderSummary } from './OrderSummary';
import { PaymentTotalSection } from './PaymentTotalSection';
import { ProfileInfo } from './ProfileInfo';

/** The details of an order for the person who delivers it. */
export default function EstoreDeliveryDetail({ route }: ScreenProps<'estoreDeliverydetail'>) {
  const t = useText();
  const { estoreOnetimeOrderId } = route.params;
  const { order, setOrder } = useWholeOrder(estoreOnetimeOrderId);
  // Shares `setOrder` with the hook above, so both sources write to the same order and the latest
  // one shows.
  useChangedOrder(estoreOnetimeOrderId, setOrder);
  const [isAsking, setAsking] = useState(false);
  // Kept apart from `isAsking`, because the dialog closes before the request starts and the button
  // has to show the progress.
  const [isDeclining, setDeclining] = useState(false);
  // All hooks must stay above this return, or their number would change once the order is there.
  if (!order) return <CardLoader />;

  const { order_no, delivery_status, delivery_date, delivery_instruction, final_amount_to_pay: finalAmountToPay, is_paid: isPaid } = order;
  const { text, textColor } = esoreOnetimeOrderStatusJson(delivery_status);
  // Passes on the amount and whether it is paid, so the payment screen can show the total without
  // loading the order again.
  const confirmPayment = () => navigate('estoreOTDeliveryPaymentConfirm', { estoreOnetimeOrderId, finalAmountToPay, isPaid });

  // Runs when the user confirms the dialog. The reason they typed goes to the server with the
  // status.
  async function decline({ message: reason }: { message: string }) {
    setAsking(false);
    setDeclining(true);
    const result = await updateOnetimeOrderDeliveryStatus({ estoreOnetimeOrderId, status: 'declined', message: reason });
    setDeclining(false);
    // Only a success replaces the order. After a failure it is still confirmed, so the buttons
    // come back and the user can try again.
    if (result.success) setOrder(result.estoreOnetimeOrder);
    const message = result.success ? t('message.recordUpdated') : result.message;
    showSnackbarMessage({ message, isError: !result.success, delay: 500 });
  }

  // The foot only exists while the order is confirmed. A paid order has just the button to
  // continue; an unpaid one has the button for receiving the payment and the one for declining.
  // During a refusal the first button is hidden, so that a delivery cannot be completed at the
  // same time.
  return (
    <Page
      foot={
        delivery_status === 'confirmed' && (
          <Foot>
            <View style={styles.steps}>
              {!isDeclining && <Button title={t(isPaid ? 'btn.continue' : 'estore.label.receivePayment')} onPress={confirmPayment} />}
              {!isPaid && (
                <Button small look="danger" title={t('estore.label.removeDeliver')} loading={isDeclining} onPress={() => setAsking(true)} />
              )}
            </View>
          </Foot>
        )
      }
    >
      <PageScroller>
        <Shelf behind={50} />
        <CardLayout cardStyle={styles.first} cardItemStyle={styles.basic}>
          <View style={styles.fill}>
            <AppText kind="title">{`${t('estore.label.order')} #${order_no}`}</AppText>
            <AppText style={[styles.bold, { color: textColor }]}>{textOf('estore.countCard', text)}</AppText>
          </View>
          <AppText>{dateHFormat(delivery_date)}</AppText>
        </CardLayout>
        <ProfileInfo order={order} />
        <OrderSummary order={order} />
        {!isEmpty(delivery_instruction) && (
          <CardLayout edge={color.amber} cardStyle={listCard} cardItemStyle={styles.note}>
            <AppText kind="strong">{`${t('estore.label.customerDeliveryNote')}:`}</AppText>
            <AppText>{delivery_instruction}</AppText>
          </CardLayout>
        )}
        <PaymentTotalSection order={order} />
      </PageScroller>
      <ConfirmDialog
        inputType="inputReturn"
        visible={isAsking}
        onClose={() => setAsking(false)}
        title={`${t('estore.label.removeDeliver')} ?`}
        descriptions={[{ title: t('estore.messages.areYouSureWantToDeclineTo'), isDanger: true }]}
        inputLabel={t('estore.messages.whyDoYouWantToDecline')}
        inputPlaceholder={t('estore.messages.enterYourMessage')}
        onConfirm={decline}
      />
    </Page>
  );
}

/** Updates the order from the list. The payment screen may finish its request after the user has returned here. */
function useChangedOrder(id: number, setOrder: (order: WholeOrder) => void) {
  // Undefined if the shared list does not hold this order, for example when its filter leaves the
  // order out.
  const row = useAppSelector((state) => state.estore.estoreOneTimeDeliveryOrder.oneTimeDeliveryOrder.find((order) => order.id === id));
  // Also runs on mount, so a row that is already complete can fill the screen at once. After that
  // it runs when the row is a new object, which means a change made in place would go unnoticed.
  useEffect(() => {
    // A row that does not pass this check is ignored, so it cannot replace the full order on the
    // screen with a partial one.
    if (wholeOrder(row)) setOrder(row);
  }, [row, setOrder]);
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  steps: { gap: space.s },
  first: { marginTop: 0, marginBottom: space.xs },
  basic: { flexDirection: 'row', alignItems: 'center', paddingVertical: 8 },
  note: { paddingVertical: space.s },
});
