/*
 * Edits the user's details in one form and sends all its values together. `profile` supplies the
 * starting values from the store, and its return type also describes what `save` receives. The
 * role decides which fields can be edited, and the values of the others are sent as they were.
 */
import { useForm } from 'react-hook-form';
import { Keyboard } from 'react-native';
import { FormSheet } from '../components/form/FormSheet';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { tellErrors } from '../components/form/tellErrors';
import { minLength, nameRules, phoneNumber, required } from '../components/form/validators';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { Permission } from '../core/Permission';
import { store } from '../core/store';
import { updateUserDetail } from './accountActions';

type Props = { visible: boolean; onClose: () => void };

function profile() {
  // Reads the store directly, without subscribing, so a change in the store doesn't redraw the
  // form. The defaults turn undefined details into empty texts.
  const { name = '', dairyName = '', aboutDairy = '', anotherMobileNumber = '' } = store.getState().user.user;
  // The password starts empty, since the field is for a new one, and its rules don't include
  // `required`.
  return { name, dairyName, aboutDairy, password: '', anotherMobileNumber };
}

/** Edits the user's name and password, and the details of the dairy, which only the owner can change. */
export function ProfileModal({ visible, onClose }: Props) {
  const t = useText();
  const isOwner = Permission.isMilkman();
  // `profile()` runs on each render, but the form takes its starting values from the first.
  // Showing newer details therefore needs a newly mounted component.
  const { control, handleSubmit, formState } = useForm({ defaultValues: profile() });

  async function save(values: ReturnType<typeof profile>) {
    Keyboard.dismiss();
    // After a failure the form stays open and keeps what was typed.
    if (!(await updateUserDetail(values)).success) return;
    showToast(t('message.invoiceSettingUpdated'));
    onClose();
  }

  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title={t('label.updateProfile')}
      submitTitle={t('btn.update')}
      onSubmit={handleSubmit(save, tellErrors(formState))}
    >
      <RenderFormInputField control={control} name="name" rules={nameRules} label={t('label.name')} required />
      <RenderFormInputField
        control={control}
        name="dairyName"
        // Only the owner can correct an empty name, so don't block others.
        rules={isOwner ? [required] : undefined}
        label={t('label.dairyName')}
        required
        maxLength={200}
        editable={isOwner}
      />
      <RenderFormInputField
        control={control}
        name="aboutDairy"
        label={t('label.dairyDetails')}
        maxLength={250}
        multiline
        autoCapitalize="words"
        editable={isOwner}
      />
      <RenderFormInputField
        control={control}
        name="password"
        rules={changedPasswordRules}
        label={t('label.newPassword')}
        secureTextEntry
        autoComplete="new-password"
      />
      {isOwner && (
        <RenderFormInputField
          control={control}
          name="anotherMobileNumber"
          rules={numberRules}
          label={t('label.anotherMobileNumber')}
          isPhone
        />
      )}
    </FormSheet>
  );
}

/**
 * These rules stand outside the component, so each render passes the same arrays. They may be
 * below it because they are read only when it renders, after the module has loaded.
 */
const changedPasswordRules = [minLength(6)];
const numberRules = [phoneNumber, minLength(10)];
