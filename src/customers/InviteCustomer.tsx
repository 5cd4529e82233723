/*
 * Shows the token with a button to share it or, for a customer who has joined, a button to make a
 * new token instead. Sharing copies the token and then sends the invitation by WhatsApp, with a
 * choice first if two apps are installed. A new token is requested only after a confirmation.
 * `step` tells which of these two follow-up windows is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { IconButton } from '../components/IconButton';
import { Press } from '../components/Press';
import { CancelButton } from '../components/window/CancelButton';
import { ConfirmDialog } from '../components/window/ConfirmDialog';
import { Dialog } from '../components/window/Dialog';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { useText } from '../core/i18n';
import { copyText, openLink } from '../core/Lib/links';
import { installedWhatsApps, sendWhatsappMsg, type WhatsAppKind } from '../core/Lib/whatsApp';
import { showToast } from '../core/messages';
import { settings } from '../core/settings';
import type { Customer } from '../core/slices/customers';
import { color, radius, space } from '../core/theme';
import { regenerateCustomerToken } from './customerActions';
import { invitation } from './invitation';

type Props = {
  /**
   * Limited to the fields needed here, so that a caller without a complete `Customer` can open the
   * dialog too.
   */
  customer: Pick<Customer, 'id' | 'name' | 'mobile_no' | 'token' | 'joined'>;
  visible: boolean;
  onClose: () => void;
  /** Called after the customer got a new token, which disconnects their app from the dairy. */
  onRegenerated?: () => void;
};

/** Shows the token that connects a customer's app to the dairy, and shares an invitation with it. */
export function InviteCustomer({ customer, visible, onClose, onRegenerated }: Props) {
  const t = useText();
  const { id, mobile_no, token, joined } = customer;
  // One value for both follow-up windows, so they cannot be open together; undefined means
  // neither.
  const [step, setStep] = useState<'choose' | 'regenerate'>();
  const endStep = () => setStep(undefined);
  const send = (via: WhatsAppKind) => void sendWhatsappMsg({ via, message: invitation(token), mobileNo: mobile_no });

  const copy = () => copyText(token, t('label.tokenCopied'));

  async function share() {
    // With no app installed `first` is undefined and the user gets a message. With one app `other`
    // is undefined and the invitation goes straight to it. With two, the user chooses.
    const [first, other] = await installedWhatsApps();
    if (!first) return showToast(t('message.whatsappNotInstalled'));
    // Copy the token before the other app opens.
    await copy();
    // The sheet with the two apps does not look at `visible`, so it can take the place of the
    // dialog that closes here. For this the parent has to keep the component mounted after
    // `onClose`.
    if (other) {
      setStep('choose');
      onClose();
    } else send(first);
  }

  async function regenerate() {
    // The confirmation closes before the request starts. If the request fails, the dialog itself
    // stays open and `onRegenerated` is not called.
    endStep();
    if (!(await regenerateCustomerToken({ id })).success) return;
    onClose();
    showToast(t('message.newRegToken'));
    // Runs last and only after a success, when the dialog has been asked to close.
    onRegenerated?.();
  }

  // The confirmation exists only while the dialog is visible, unlike the sheet with the two apps.
  // Both entries of that sheet have `keepsOpen`, so it stays up after a send until the user closes
  // it.
  return (
    <>
      <Dialog visible={visible} onClose={onClose} label={t('btn.showToken')}>
        <AppText align="center" style={styles.text}>
          {t(joined ? 'label.customerAlreadyJoined' : 'label.tokenIs')}
        </AppText>
        <View style={styles.row}>
          {!joined && (
            <Press accessibilityLabel={token} onPress={copy} style={styles.token}>
              <AppText kind="heading" tone="milk" selectable>
                {token}
              </AppText>
            </Press>
          )}
          <IconButton
            family="FontAwesome"
            name="youtube-play"
            size={34}
            color={color.rejected}
            label={t('fab.helpVideo')}
            onPress={() => void openLink(settings.inviteCustomerVideo)}
          />
        </View>
        <View style={styles.row}>
          <CancelButton title={t('btn.close')} onPress={onClose} style={styles.button} />
          {joined ? (
            <Button look="danger" title={t('btn.regToken')} onPress={() => setStep('regenerate')} style={styles.button} />
          ) : (
            <Button title={t('btn.share')} onPress={share} style={styles.button} />
          )}
        </View>
      </Dialog>
      {visible && (
        <ConfirmDialog
          inputType="confirm"
          visible={step === 'regenerate'}
          onClose={endStep}
          title={t('btn.regToken')}
          about={customer}
          descriptions={[{ title: t('message.regenerateTokenMsg'), isDanger: true }]}
          onConfirm={regenerate}
        />
      )}
      <OptionsSheet
        visible={step === 'choose'}
        onClose={endStep}
        title={t('v2.expenseManager.label.status')}
        options={[
          { title: t('abbr.whatsapp'), onPress: () => send('whatsapp'), keepsOpen: true },
          { title: t('abbr.whatsAppBusiness'), onPress: () => send('whatsAppBusiness'), keepsOpen: true },
        ]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  text: { padding: space.s, borderRadius: radius.card, backgroundColor: color.brandMist },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: space.s },
  token: { minHeight: 48, paddingHorizontal: space.m, justifyContent: 'center' },
  button: { flexGrow: 1 },
});
