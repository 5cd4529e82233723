/*
 * Loads the current message into a form with one field, and sends it back when the button is
 * pressed. `handleSubmit` calls `save` only if the rule on the length passes. A successful save
 * leaves the page, a failed one keeps it open.
 */
import { useForm } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { FormPage } from '../../components/form/FormPage';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { useInitialValues } from '../../components/form/useInitialValues';
import { maxLength } from '../../components/form/validators';
import { useLeave } from '../../components/useLeave';
import { useText } from '../../core/i18n';
import { showSnackbarMessage, showToast } from '../../core/messages';
import { space } from '../../core/theme';
import { estoreSettings, estoreSettingUpdate } from './settingsActions';

/** The message that buyers see at the top of the store, in the customer app. */
export default function EstoreSettings() {
  const t = useText();
  const { goBack } = useLeave();
  const { control, handleSubmit, reset } = useForm({ defaultValues: { topMessage: '' } });

  // A `null` message becomes an empty text, which the input can show. Because of
  // `keepDirtyValues`, text that the user typed before the answer arrived is not overwritten by
  // the loaded message.
  useInitialValues(estoreSettings, ({ data }) => reset({ topMessage: data.estore_top_message ?? '' }, { keepDirtyValues: true }));

  async function save({ topMessage }: { topMessage: string }) {
    const { success, message } = await estoreSettingUpdate({ topMessage });
    // Returning here skips `goBack`, so the typed message is still there for another try.
    if (!success) return showSnackbarMessage({ message, isError: true });
    showToast(t('estore.label.estoreSettingUpdate'));
    goBack();
  }

  return (
    <FormPage footer={<Button title={t('btn.update')} onPress={handleSubmit(save)} />}>
      <RenderFormInputField
        control={control}
        name="topMessage"
        label={t('estore.label.topMessage')}
        placeholder={t('estore.label.typeYourMessage')}
        rules={[atMost255]}
        maxLength={255}
        autoCorrect={false}
        multiline
        style={styles.message}
      />
      <AppText kind="note" tone="inkSoft" style={{ marginTop: space.s }}>
        {t('estore.messages.thisMessageWillDisplay')}
      </AppText>
    </FormPage>
  );
}

/**
 * The field's `maxLength` limits typing, while this rule is checked on submit. It is created once,
 * outside the component, so renders share it.
 */
const atMost255 = maxLength(255);

const styles = StyleSheet.create({
  // Tall enough for the longest message.
  message: { minHeight: 200 },
});
