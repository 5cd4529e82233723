import { useRef } from 'react';
import { sendReceipt } from '../../billing/payments/receiptChannels';
import { Popup } from '../../components/Popup';
import { t } from '../../core/i18n';
import { isEmpty } from '../../core/Lib/values';
import { showSnackbarMessage } from '../../core/messages';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { store } from '../../core/store';
import { createBuyMilk, type NewPurchase } from '../mcBuyMilkActions';
import { printReceipt, type ReceiptPrinterChoice } from './receiptPrinter';

/** Set once for the whole queue. */
export type MetaOptions = {
  sendReceiptBy: SendMedium | null;
  printer?: ReceiptPrinterChoice;
  absentSellersOnly: boolean;
};

type Then = {
  onSaved: () => void;
  /** Also when the user is asked first, and may still enter it. */
  onRefused: () => void;
};
type Purchase = Omit<NewPurchase, 'send_sms' | 'take_print' | 'space' | 'dupId'>;

/** To the one whose milk it was, whoever stands in the form by now. */
function sendToSeller(sellerId: number, channel: SendMedium | null, receipt?: string) {
  if (!receipt || isEmpty(receipt)) return;
  const seller = store.getState().milkCollection.sellers.sellers.find(({ id, active }) => id === sellerId && active);
  if (!seller) return showSnackbarMessage({ message: 'Could not find seller to send message, please call us', isError: true });
  if (channel) void sendReceipt(channel, receipt, seller.mobile_no);
}

/** Enters a purchase and hands out its receipt; an entry that looks like an earlier one is asked about first. */
export function useSavePurchase({ sendReceiptBy, printer }: MetaOptions) {
  const isSaving = useRef(false);
  /** A further can that got no answer: asked about again, it would count twice. */
  const unanswered = useRef<{ purchase: string; dupId: NewPurchase['dupId'] }>(undefined);

  async function save(purchase: Purchase, then: Then, confirmed?: NewPurchase['dupId']) {
    if (isSaving.current) return;
    isSaving.current = true;
    const text = JSON.stringify(purchase);
    const dupId = confirmed ?? (unanswered.current?.purchase === text ? unanswered.current.dupId : undefined);
    const answer = await createBuyMilk({
      ...purchase,
      send_sms: sendReceiptBy === 'smsWeb' || undefined,
      take_print: printer !== undefined,
      space: printer?.isBluetooth ? printer.space : undefined,
      dupId,
    });
    isSaving.current = false;
    unanswered.current = answer.status || answer.message ? undefined : { purchase: text, dupId };

    if (answer.status) {
      showSnackbarMessage({ message: t('collection.message.milkBuySuccess'), delay: 1000, isAtTop: true, smallLength: true });
      sendToSeller(purchase.sellerId, sendReceiptBy, answer.receiptMessage);
      printReceipt(printer, answer.printMsg);
      return then.onSaved();
    }
    then.onRefused();
    if (!answer.isDup) return showSnackbarMessage({ message: answer.message, isError: true });
    const enterAnyway = () => {
      Popup.hide();
      void save(purchase, then, answer.dupId);
    };
    setTimeout(() => {
      Popup.show({
        type: 'Warning',
        title: t('collection.label.duplicateEntry'),
        textBody: t('collection.message.enterDuplicateEntry'),
        buttonText: t('btn.yesSubmit'),
        cancelBtn: true,
        callback: enterAnyway,
      });
    }, 200);
  }

  return { save, isSaving };
}
