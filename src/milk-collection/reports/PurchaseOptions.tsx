/*
 * Offers to edit, delete or send the receipt of one purchase. The options sheet follows `visible`
 * from the parent, while the edit and send dialogs have their own flags here and are drawn beside
 * the sheet, not in it. Deleting and saving an edit end in `onChanged`; sending a receipt doesn't,
 * as it leaves the report's figures alone.
 */
import { useState } from 'react';
import { sendReceiptByApp } from '../../billing/payments/receiptChannels';
import { SendMessageChoiceModal } from '../../billing/payments/SendMessageChoiceModal';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { dateDMFormat } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import { askToDelete, showToast } from '../../core/messages';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { destroyBuyMilkAction, sendReceipt } from '../mcBuyMilkActions';
import { EditBuyMilkModal } from './EditBuyMilkModal';

type Props = {
  visible: boolean;
  onClose: () => void;
  purchase: MilkPurchase;
  /** Called when the purchase was changed or deleted. The list shows this already, but its totals don't. */
  onChanged: () => void;
};

/** The options for a purchase, and the dialogs that they open. */
export function PurchaseOptions({ visible, onClose, purchase, onChanged }: Props) {
  const t = useText();
  // Apart from `visible`, so a dialog can stay open after the options sheet has closed. The parent
  // must keep this component mounted meanwhile, or the flags are lost.
  const [isEditing, setEditing] = useState(false);
  const [isSending, setSending] = useState(false);
  const { id, name, product_name, purchase_date, day_shift, total_amount } = purchase;
  // Includes the date and shift, since many sellers bring the same quantity every day.
  const description = `${name}, ${product_name}\n${dateDMFormat(purchase_date)}, ${day_shift}, ${money(total_amount)}`;

  // Runs only after the user has confirmed. If the request fails, it stops before the success
  // message and the reload, so the totals are fetched again only after a real deletion.
  async function remove() {
    if (!(await destroyBuyMilkAction({ milkBuyId: id })).success) return;
    showToast(t('collection.message.deleted'));
    onChanged();
  }
  // Gets null when the dialog is closed without a choice. The dialog is hidden first in either
  // case, so it doesn't stay open during the request.
  async function send(channel: SendMedium | null) {
    setSending(false);
    if (!channel) return;
    // `webSms` is true only for 'smsWeb'. For the other channels, the reply supplies the text and
    // number that `sendReceiptByApp` then uses on the device.
    const { success, data } = await sendReceipt({ id, webSms: channel === 'smsWeb' });
    if (!success) return;
    // The defaults replace undefined only, so that the app channels get an empty string for a
    // field that the reply leaves out.
    const { message, receipt_message = '', mobile = '' } = data;
    if (channel === 'smsWeb') showToast(message);
    else void sendReceiptByApp(channel, receipt_message, mobile);
  }

  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        title={name}
        closeTitle={t('btn.cancel')}
        options={[
          { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => setEditing(true) },
          {
            title: t('collection.label.sendReceipt'),
            icon: { family: 'FontAwesome', name: 'paper-plane' },
            onPress: () => setSending(true),
          },
          {
            title: t('btn.delete'),
            icon: { name: 'delete' },
            danger: true,
            // `remove` is passed on, not called: nothing is deleted until `onYes` runs. The
            // description tells the user which purchase it is.
            onPress: () => askToDelete({ whom: description, onYes: remove }),
          },
        ]}
      />
      <EditBuyMilkModal visible={isEditing} onClose={() => setEditing(false)} purchase={purchase} onSaved={onChanged} />
      <SendMessageChoiceModal visible={isSending} onDone={send} />
    </>
  );
}
