/*
 * Loads the SMS settings with the ids of the recipients, and lets the user change them through a
 * toggle and several sheets. Both are held here, and the sheets get them as props and report back
 * through callbacks. A change is stored by the service first and only then shown here. After a new
 * format or a successful payment, the settings are also loaded again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { Toggle } from '../components/form/Toggle';
import { useInitialValues } from '../components/form/useInitialValues';
import { PageScroller } from '../components/Page';
import { Press } from '../components/Press';
import { OptionRow } from '../components/window/OptionsSheet';
import { Popup } from '../components/window/Popup';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { navigate } from '../core/navigation';
import type { PaymentOutcome } from '../core/onlinePayment';
import type { ScreenProps } from '../core/routes';
import { isDeliveryMode } from '../core/side';
import { ruledRow, size } from '../core/theme';
import { AssignToCustomerModal } from './AssignToCustomerModal';
import { SmsCredit } from './SmsCredit';
import { type SmsFormat, SmsFormatModal } from './SmsFormatModal';
import { SmsPriceModal } from './SmsPriceModal';
import { getSmsSetting, type SmsSetting, updateSMSSetting } from './smsActions';

/** The settings for the SMS that the service sends for the dairy. The milk-collection side has no delivery messages. */
export default function SMSSettings({ route }: ScreenProps<'smsSettings'>) {
  const t = useText();
  // Undefined until the first load succeeds. Until then the credit and the number of recipients
  // show "…", and the format sheet renders nothing, as it needs the settings to start from.
  const [setting, setSetting] = useState<SmsSetting>();
  const [recipientIds, setRecipientIds] = useState<number[]>([]);
  // A route parameter can open the price sheet together with the screen.
  const [isSelling, setSelling] = useState(route.params?.openPriceModal ?? false);
  const recipients = useOpening();
  const format = useOpening();
  // Decides whether the delivery toggle and the choice of customers are shown; the other rows
  // appear on both sides.
  const isSale = isDeliveryMode();
  const isActive = setting?.active ?? false;

  // Takes both parts from one answer, so that the settings and the recipients on the screen belong
  // together.
  function keep(stored: { setting: SmsSetting; recipientIds: number[] }) {
    setSetting(stored.setting);
    setRecipientIds(stored.recipientIds);
  }
  useInitialValues(getSmsSetting, keep);
  /** Reloads the settings. If that fails, those on the screen stay. */
  async function update() {
    const result = await getSmsSetting();
    if (result.success) keep(result);
  }

  /** Without an SMS plan, the service only records the request, and the user is offered the packs. */
  async function enableSendSms(active: boolean) {
    const { success } = await updateSMSSetting({ active });
    // Switching on without a plan opens the packs whether or not the call succeeded, and leaves
    // `active` as it was, so the toggle stays off. Settings that aren't loaded yet count as having
    // no plan. Switching off skips this branch and only needs the call to succeed.
    if (active && !setting?.has_active_plan) setSelling(true);
    else if (success) setSetting((held) => held && { ...held, active });
  }

  async function saveFormat(fields: SmsFormat) {
    // After a failure the sheet stays open and nothing on the screen changes.
    if (!(await updateSMSSetting(fields)).success) return;
    // The form names two of its fields differently from the stored settings, so these are renamed
    // before the merge; the others go over as they are.
    const { showCustomerName: show_customer_name, includeOverallSaleAmount: include_overall_sale_amount, ...texts } = fields;
    setSetting((held) => held && { ...held, ...texts, show_customer_name, include_overall_sale_amount });
    showToast(t('message.recordsUpdated'));
    format.close();
    // Comes last, so that the sheet closes without waiting for the second request. The merged
    // values show in the meantime, and stay if the reload fails.
    await update();
  }

  function showOutcome({ success, status, message }: PaymentOutcome) {
    setSelling(false);
    // The status only matters without success. A failure with "pending" gives a warning, "failed"
    // its own title, and any other status the general error title.
    const isPending = !success && status === 'pending';
    const title = success ? 'label.successful' : isPending ? 'message.pending' : status === 'failed' ? 'message.failed' : 'message.error';
    Popup.show({
      type: success ? 'Success' : isPending ? 'Warning' : 'Danger',
      title: t(title),
      textBody: message,
      callback: Popup.hide,
    });
    // Only a successful payment changes the stored credit. The reload isn't awaited, so the popup
    // is already up while it runs.
    if (success) void update();
  }

  // The words beside the toggle can be pressed too, but are hidden from screen readers and the tab
  // order, since the toggle has the same words as its label.
  return (
    <PageScroller>
      <SmsCredit remaining={setting?.remaining_sms ?? '…'} expiredOn={setting?.expired_on} />
      <CardLayout cardItemStyle={styles.rows}>
        {isSale && (
          <View style={styles.switch}>
            <Press aria-hidden tabIndex={-1} onPress={() => enableSendSms(!isActive)} style={styles.fill}>
              <AppText kind="strong">{t('label.sendSMS')}</AppText>
              <AppText kind="note" tone="inkSoft">
                {t('label.onDelivery')}
              </AppText>
            </Press>
            <Toggle label={`${t('label.sendSMS')} ${t('label.onDelivery')}`} value={isActive} onChange={enableSendSms} />
          </View>
        )}
        <OptionRow title={t('label.smsPlan')} onPress={() => setSelling(true)} />
        {isSale && (
          <OptionRow
            title={t('label.assignToCustomers')}
            subtitle={`(${setting ? recipientIds.length : '…'})`}
            onPress={() => recipients.open()}
          />
        )}
        <OptionRow title={t('label.setMessageFormat')} subtitle={t('label.setMessageFooterHeader')} onPress={() => format.open()} />
        <OptionRow title={t('label.sendSMSHistory')} onPress={() => navigate('sentSMSHistory')} />
        <OptionRow
          title={t('header.smsLengthRule')}
          subtitle={t('label.howSmsLengthCalc')}
          onPress={() => navigate('calculateSMSLengthWebView')}
        />
      </CardLayout>
      <SmsPriceModal visible={isSelling} onClose={() => setSelling(false)} onPaid={showOutcome} />
      {recipients.render((window) => (
        <AssignToCustomerModal {...window} chosenIds={recipientIds} onSaved={setRecipientIds} />
      ))}
      {format.render((window) => setting && <SmsFormatModal {...window} setting={setting} onSave={saveFormat} />)}
    </PageScroller>
  );
}

const styles = StyleSheet.create({
  rows: { paddingVertical: 0 },
  switch: { ...ruledRow, minHeight: size.main, paddingVertical: 8 },
  fill: { flex: 1 },
});
