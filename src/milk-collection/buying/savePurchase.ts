import { Keyboard } from 'react-native';
import { sendReceiptByApp } from '../../billing/payments/receiptChannels';
import { Popup } from '../../components/window/Popup';
import { t } from '../../core/i18n';
import { isEmpty } from '../../core/Lib/values';
import { showSnackbarMessage } from '../../core/messages';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { store } from '../../core/store';
import { createBuyMilk, type NewPurchase } from '../mcBuyMilkActions';
import type { Purchase } from './purchase';
import { printReceipt, type ReceiptPrinterChoice } from './receiptPrinter';

/** The options that apply to the whole queue. */
export type QueueOptions = {
  sendReceiptBy: SendMedium | null;
  printer?: ReceiptPrinterChoice;
  absentSellersOnly: boolean;
};

/** Sends the receipt to the seller of the purchase, even if the form shows another one by now. */
function sendToSeller(sellerId: number, channel: SendMedium | null, receipt?: string) {
  if (!receipt || isEmpty(receipt)) return;
  const seller = store.getState().milkCollection.sellers.sellers.find(({ id, active }) => id === sellerId && active);
  if (!seller) return showSnackbarMessage({ message: 'Could not find seller to send message, please call us', isError: true });
  if (channel) void sendReceiptByApp(channel, receipt, seller.mobile_no);
}

/**
 * The purchase that the user has confirmed to be no duplicate, until there is a response. It is sent again with the `dupId`, also by retries.
 * Otherwise, the question would come again, and another "Yes" would record the purchase twice.
 */
let confirmed: { purchase: string; dupId: NewPurchase['dupId'] } | undefined;

/**
 * Records a purchase, then sends and prints its receipt. `weighing` identifies it for retries. If it looks like a duplicate, the user decides
 * whether to `resubmit` it. Resolves to whether it was recorded.
 */
export async function savePurchase(
  purchase: Purchase,
  { sendReceiptBy, printer }: QueueOptions,
  { weighing, resubmit }: { weighing: object; resubmit: () => void },
): Promise<boolean> {
  const text = JSON.stringify(purchase);
  const entry = {
    ...purchase,
    send_sms: sendReceiptBy === 'smsWeb' || undefined,
    take_print: printer !== undefined,
    space: printer?.isBluetooth ? printer.space : undefined,
    dupId: confirmed?.purchase === text ? confirmed.dupId : undefined,
  };
  const result = await createBuyMilk(entry, weighing);
  if (result.success || result.message) confirmed = undefined;
  if (result.success) {
    showSnackbarMessage({ message: t('collection.message.milkBuySuccess'), delay: 1000 });
    sendToSeller(purchase.sellerId, sendReceiptBy, result.receiptMessage);
    printReceipt(printer, result.printMsg);
    return true;
  }

  // Stop the input, since it was meant for the next purchase.
  Keyboard.dismiss();
  if (result.isDup)
    askAboutDuplicate(() => {
      confirmed = { purchase: text, dupId: result.dupId };
      resubmit();
    });
  else showSnackbarMessage({ message: result.message, isError: true });
  return false;
}

/** Shows the question without a delay: a press of "Submit" before it would send the same purchase as another one. */
const askAboutDuplicate = (onYes: () => void) =>
  Popup.show({
    type: 'Warning',
    title: t('collection.label.duplicateEntry'),
    textBody: t('collection.message.enterDuplicateEntry'),
    buttonText: t('btn.yesSubmit'),
    cancelBtn: true,
    callback() {
      Popup.hide();
      onYes();
    },
  });
