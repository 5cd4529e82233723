/*
 * Shows a single checkbox, whose value is saved as part of the invoice settings. The stored value
 * decides the tick until the user presses the box, and from then on their choice does. While the
 * settings are missing, a loading or failure view replaces the box and the form is disabled.
 */
import { useState } from 'react';
import { getInvoiceData, updateSetting } from '../billing/settings/invoiceSettingActions';
import { useInvoiceSetting } from '../billing/settings/useInvoiceSetting';
import { AppText } from '../components/AppText';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { FormSheet } from '../components/form/FormSheet';
import { LoadingOrFailed } from '../components/list/NotLoaded';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';

type Props = { visible: boolean; onClose: () => void };

/** Chooses whether customers get a notification from the customer app for each delivery. */
export function NotificationModal({ visible, onClose }: Props) {
  const t = useText();
  const { setting, isMissing, load } = useInvoiceSetting();
  /** The user's choice. Undefined until they change the stored one. */
  const [ticked, setTicked] = useState<boolean>();
  // `??` keeps a choice of false: if the stored value is true and the user unticks the box, `false
  // ?? true` is still false. With `||` the box could not be unticked.
  const isOn = ticked ?? Boolean(setting.sendNotification);

  async function save() {
    if (!(await updateSetting({ send_notification: isOn })).success) return;
    onClose();
    // The form has already closed. The settings are fetched again after the save, and the message
    // waits for that.
    await getInvoiceData();
    showToast(t('message.invoiceSettingUpdated'));
  }

  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title={t('label.updateNotification')}
      submitTitle={t('btn.update')}
      disabled={isMissing}
      onSubmit={save}
    >
      {isMissing ? (
        <LoadingOrFailed {...load} />
      ) : (
        <CheckBoxInput title={t('label.sendNotification')} checked={isOn} onPress={() => setTicked(!isOn)} />
      )}
      <AppText kind="note" tone="inkSoft">
        {t('message.sendNotificationMsg')}
      </AppText>
    </FormSheet>
  );
}
