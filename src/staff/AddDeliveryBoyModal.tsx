/*
 * Registers a delivery person in two steps within one dialog. Both steps call the same action: the
 * first sends the details so that a code goes out, the second sends them again with the code and
 * `otpStep`. Only the success of one step leads on to the next, and the parent hears of the new
 * person after the second.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { ButtonRow } from '../components/ButtonRow';
import { smsCode } from '../components/form/Input';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { nameRules, passwordRules, phoneNumber, required } from '../components/form/validators';
import { Dialog } from '../components/window/Dialog';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { addDeliveryBoyAction, type NewDeliveryBoy } from './deliveryBoyActions';

/**
 * `onAdded` runs once the code has been accepted, not when it is sent, so the parent can reload
 * its list there.
 */
type Props = { visible: boolean; onClose: () => void; onAdded: () => void };

/** Adds a delivery person: first their details, then the code that was sent to their phone. */
export function AddDeliveryBoyModal({ visible, onClose, onAdded }: Props) {
  const t = useText();
  // Decides which fields show, and whether the button runs `sendCode` or `verify`. Nothing in here
  // sets it back, so starting again at the first step takes a new mount of the component.
  const [isCodeSent, setCodeSent] = useState(false);
  // One form for both steps, since the second one sends the fields of the first again.
  const { control, handleSubmit } = useForm({ defaultValues: { name: '', mobile_no: '', password: '', otp: '' } });

  // Runs only after the rules of the fields have passed, since `handleSubmit` calls it. `otp` is
  // still '' at this point.
  async function sendCode(fields: NewDeliveryBoy) {
    // After a failure the details stay on screen as typed, and can be corrected and sent again.
    if (!(await addDeliveryBoyAction(fields)).success) return;
    showToast(t('message.OTPSent', { mobileNo: fields.mobile_no }));
    // Must wait for the success above, or the user would be asked for a code that was never sent.
    setCodeSent(true);
  }
  async function verify(fields: NewDeliveryBoy) {
    // `otpStep` tells the action that this is the second call. If the code is refused, the dialog
    // stays open on the code field for another try.
    if (!(await addDeliveryBoyAction({ ...fields, otpStep: true })).success) return;
    // Tells the parent before closing, so the reload is already asked for when the dialog goes
    // away.
    onAdded();
    onClose();
    showToast(t('message.deliveryBoyAdded'));
  }

  return (
    <Dialog visible={visible} onClose={onClose} hasCross title={t(isCodeSent ? 'label.verifyOTP' : 'label.deliveryBoysInfo')}>
      {isCodeSent ? (
        <RenderFormInputField
          key="otp"
          control={control}
          name="otp"
          label={t('label.enterOtp')}
          placeholder={t('label.enterOtp')}
          inputMode="numeric"
          autoComplete={smsCode}
          autoFocus
          rules={[required]}
        />
      ) : (
        <>
          <RenderFormInputField
            control={control}
            name="name"
            label={t('collection.label.deliveryBoyName')}
            placeholder={t('collection.label.deliveryBoyName')}
            rules={nameRules}
          />
          <RenderFormInputField
            control={control}
            name="mobile_no"
            label={t('collection.label.mobileNo')}
            placeholder={t('collection.label.mobileNo')}
            isPhone
            rules={[required, phoneNumber]}
          />
          <RenderFormInputField
            control={control}
            name="password"
            label={t('collection.label.enterPassword')}
            placeholder={t('collection.label.enterPassword')}
            secureTextEntry
            autoComplete="new-password"
            rules={passwordRules}
          />
          <AppText kind="note" tone="inkSoft">
            {t('message.thisMobileNumberAndPassword')}
          </AppText>
        </>
      )}
      <ButtonRow>
        <Button title={t(isCodeSent ? 'label.verifyOTP' : 'btn.saveAndContinue')} onPress={handleSubmit(isCodeSent ? verify : sendCode)} />
      </ButtonRow>
    </Dialog>
  );
}
