import { useState } from 'react';
import { getInvoiceData, updateSetting } from '../billing/settings/invoiceSettingActions';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { SheetButtons } from '../components/ButtonRow';
import { CancelButton } from '../components/CancelButton';
import { CheckBoxInput } from '../components/CheckBoxInput';
import { Sheet } from '../components/Sheet';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { useAppSelector } from '../core/store';

type Props = { visible: boolean; onClose: () => void };

/** Whether customers hear of each delivery by their own app. */
export function NotificationModal({ visible, onClose }: Props) {
  const t = useText();
  const stored = useAppSelector((state) => state.invoiceSetting.invoiceSetting.sendNotification);
  /** What the user has ticked, unless it is still what is stored. */
  const [ticked, setTicked] = useState<boolean>();
  const isOn = ticked ?? Boolean(stored);

  async function save() {
    if (!(await updateSetting({ send_notification: isOn })).success) return;
    onClose();
    await getInvoiceData();
    showToast(t('message.invoiceSettingUpdated'));
  }

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      hasCross
      height={0.35}
      title={t('label.updateNotification')}
      footer={
        <SheetButtons>
          <CancelButton onPress={onClose} />
          {/* Before the settings are there, saving would overwrite them. */}
          <Button title={t('btn.update')} disabled={stored === ''} onPress={save} />
        </SheetButtons>
      }
    >
      <CheckBoxInput title={t('label.sendNotification')} checked={isOn} disabled={stored === ''} onPress={() => setTicked(!isOn)} />
      <AppText kind="note" tone="inkSoft">
        {t('message.sendNotificationMsg')}
      </AppText>
    </Sheet>
  );
}
