import { useState } from 'react';
import { getInvoiceData, updateSetting } from '../billing/settings/invoiceSettingActions';
import { AppText } from '../components/AppText';
import { CheckBoxInput } from '../components/CheckBoxInput';
import { FormSheet } from '../components/FormSheet';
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
    <FormSheet
      visible={visible}
      onClose={onClose}
      title={t('label.updateNotification')}
      submitTitle={t('btn.update')}
      // Before the settings are there, saving would overwrite them.
      disabled={stored === ''}
      onSubmit={save}
    >
      <CheckBoxInput title={t('label.sendNotification')} checked={isOn} disabled={stored === ''} onPress={() => setTicked(!isOn)} />
      <AppText kind="note" tone="inkSoft">
        {t('message.sendNotificationMsg')}
      </AppText>
    </FormSheet>
  );
}
