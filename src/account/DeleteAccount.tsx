/*
 * Leads the user through two dialogs, of which at most one is visible, as chosen by `step`.
 * Confirming the first requests a code, and success opens the second, which does the actual
 * deletion. If the request fails, its message is shown and the whole process closes.
 */
import { useState } from 'react';
import { ConfirmDialog } from '../components/window/ConfirmDialog';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import { deleteUserAccountAction } from './accountActions';
import { DeleteAccountOtpModal } from './DeleteAccountOtpModal';

type Props = { visible: boolean; onClose: () => void };

/** Deletes the user's account. They have to type the number on the screen, and then the code that is sent to their phone. */
export function DeleteAccount({ visible, onClose }: Props) {
  const t = useText();
  // While 'sending', neither dialog is visible, so the first can't be confirmed again and is
  // already hidden when the second one opens.
  const [step, setStep] = useState<'number' | 'sending' | 'code'>('number');

  async function sendCode() {
    setStep('sending');
    const { success, message } = await deleteUserAccountAction({ otpStep: false });
    if (success) return setStep('code');
    showSnackbarMessage({ message, isError: true });
    onClose();
  }

  return (
    <>
      <ConfirmDialog
        visible={visible && step === 'number'}
        onClose={onClose}
        title={t('message.deleteAccount')}
        inputType="confirm"
        descriptions={[
          { title: t('message.DeleteYourAccount'), isDanger: false },
          { title: t('message.warningDeletingYourAccount'), isDanger: true },
        ]}
        onConfirm={sendCode}
      />
      <DeleteAccountOtpModal visible={visible && step === 'code'} onClose={onClose} />
    </>
  );
}
