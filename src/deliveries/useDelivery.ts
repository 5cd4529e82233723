import { useLeave } from '../components/useLeave';
import { t } from '../core/i18n';
import { showSnackbarMessage, showToast } from '../core/messages';
import type { DeliveryRound } from '../core/routes';
import type { DeliveryListRow } from '../core/slices/customersAndOrder';
import { orderPlaceAction } from './deliveryActions';
import { lineTotal, type OrderLine } from './entryLine';
import { sendBy } from './messages/messageChannels';
import { MORNING } from './shifts';

type Lines = Omit<OrderLine, 'totalPrice'>[];

/**
 * Returns a function that delivers to a customer, sends them a message, and opens the form for their empty bottles, if any. For a delivery
 * that was entered by hand, `closeEntry` closes its form.
 */
export function useDelivery({ orderDate, shift, deliveryBoyId, whatsappType }: DeliveryRound) {
  const { navigate } = useLeave();
  return async (row: DeliveryListRow, lines: Lines, closeEntry?: () => void) => {
    const { success, message, messageObj, recBtlPageOpen } = await orderPlaceAction({
      customerId: row.id,
      orders: lines.map((line) => ({ ...line, totalPrice: lineTotal(line.quantity, line.price) })),
      dayTime: shift === MORNING ? 'morning' : 'evening',
      orderDate,
      deliveryBoyId,
      manualDeliveryEntry: closeEntry ? true : undefined,
      sendMsg: whatsappType !== '',
    });
    if (!success) {
      if (message) showSnackbarMessage({ message, isError: true, delay: 200 });
      return;
    }
    // The delivery counts even if the message fails.
    if (whatsappType && messageObj) void sendBy(whatsappType, row.mobile_no, messageObj);
    if (recBtlPageOpen) showToast(t('message.delivered'));
    else showSnackbarMessage({ message: t('message.delivered'), smallLength: true, delay: 200 });
    closeEntry?.();
    if (recBtlPageOpen) navigate('receiveBottles', { customerId: row.id });
  };
}
