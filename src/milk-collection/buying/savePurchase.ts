import { Keyboard } from 'react-native';
import { sendReceipt } from '../../billing/payments/receiptChannels';
import { Popup } from '../../components/window/Popup';
import { t } from '../../core/i18n';
import { isEmpty } from '../../core/Lib/values';
import { showSnackbarMessage } from '../../core/messages';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { dispatch, store } from '../../core/store';
import { createBuyMilk, type NewPurchase } from '../mcBuyMilkActions';
import type { Purchase } from './purchase';
import { printReceipt, type ReceiptPrinterChoice } from './receiptPrinter';

/** Set once for the whole queue. */
export type MetaOptions = {
  sendReceiptBy: SendMedium | null;
  printer?: ReceiptPrinterChoice;
  absentSellersOnly: boolean;
};

/** To the one whose milk it was, whoever stands in the form by now. */
function sendToSeller(sellerId: number, channel: SendMedium | null, receipt?: string) {
  if (!receipt || isEmpty(receipt)) return;
  const seller = store.getState().milkCollection.sellers.sellers.find(({ id, active }) => id === sellerId && active);
  if (!seller) return showSnackbarMessage({ message: 'Could not find seller to send message, please call us', isError: true });
  if (channel) void sendReceipt(channel, receipt, seller.mobile_no);
}

/** A further can that was asked about, until there is an answer: asked about again, it would count twice. */
let further: { purchase: string; dupId: NewPurchase['dupId'] } | undefined;

type Sending = { options: MetaOptions; can: object; again: () => void };

/** Enters a purchase and hands out its receipt. What looks like an earlier one is asked about first, and then entered by `again`. */
export async function savePurchase(purchase: Purchase, { options, can, again }: Sending): Promise<boolean> {
  const { sendReceiptBy, printer } = options;
  const text = JSON.stringify(purchase);
  const entry = {
    ...purchase,
    send_sms: sendReceiptBy === 'smsWeb' || undefined,
    take_print: printer !== undefined,
    space: printer?.isBluetooth ? printer.space : undefined,
    dupId: further?.purchase === text ? further.dupId : undefined,
  };
  const answer = await createBuyMilk(entry, can);
  if (answer.status || answer.message) further = undefined;
  if (answer.status) {
    showSnackbarMessage({ message: t('collection.message.milkBuySuccess'), delay: 1000, smallLength: true });
    sendToSeller(purchase.sellerId, sendReceiptBy, answer.receiptMessage);
    printReceipt(printer, answer.printMsg);
    return true;
  }
  // What is still being typed was meant for the next one.
  Keyboard.dismiss();
  if (!answer.isDup) showSnackbarMessage({ message: answer.message, isError: true });
  else
    await askIfFurther(() => {
      further = { purchase: text, dupId: answer.dupId };
      again();
    });
  return false;
}

/**
 * Resolves once the question stands there: pressed before, "Submit" would send the same can as another one. Nor can anybody leave the
 * form before, which a "Yes" sends again.
 */
async function askIfFurther(onYes: () => void) {
  dispatch({ type: 'START_LOADER' });
  await new Promise((closed) => setTimeout(closed, 200));
  dispatch({ type: 'STOP_LOADER' });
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
}
