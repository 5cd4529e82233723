/*
 * Edits the header, footer and options of the dairy's SMS, with a preview that follows each
 * change. The two texts live in the form and the two options in component state. On submit they
 * are joined into one `SmsFormat` and handed to `onSave`, which does the saving.
 */
import { useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../components/AppText';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { PickField } from '../components/form/Field';
import { FormSheet } from '../components/form/FormSheet';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { tellErrors } from '../components/form/tellErrors';
import { required } from '../components/form/validators';
import { useText } from '../core/i18n';
import { isEmpty } from '../core/Lib/values';
import { showToast } from '../core/messages';
import { isDeliveryMode } from '../core/side';
import { color, radius, space } from '../core/theme';
import type { SmsSetting } from './smsActions';

/**
 * These names match the ones that `updateSMSSetting` accepts, which turns the two options into the
 * field names of the service.
 */
export type SmsFormat = { header: string; footer: string; showCustomerName: boolean; includeOverallSaleAmount: boolean };

/** A placeholder for the text that the service writes between header and footer. */
const BODY = 'SYSTEM GENERATED MESSAGE';
/**
 * Applies to the header and the footer separately, so together they can reach 320 characters
 * before the body is added.
 */
const MAX_LENGTH = 160;

type Props = { visible: boolean; onClose: () => void; setting: SmsSetting; onSave: (format: SmsFormat) => Promise<void> };

/** Sets the header and footer of all SMS of the dairy. */
export function SmsFormatModal({ visible, onClose, setting, onSave }: Props) {
  const t = useText();
  // The defaults are read on the first render, and so are the initial values of the two states
  // below. A later change of `setting` doesn't reach the inputs unless the component is mounted
  // anew.
  const { control, formState, handleSubmit } = useForm({ defaultValues: { header: setting.header, footer: setting.footer } });
  // Subscribes to both fields, so that typing renders the preview again.
  const [header, footer] = useWatch({ control, name: ['header', 'footer'] });
  const [showCustomerName, setShowCustomerName] = useState(setting.show_customer_name);
  const [includeOverallSaleAmount, setIncludeOverallSaleAmount] = useState(setting.include_overall_sale_amount);
  // Outside delivery mode the checkbox for the sale amount and its preview line are left out, but
  // its stored value is still passed on unchanged when saving.
  const isSale = isDeliveryMode();

  // `onSave` runs only if both required fields are valid. The sheet is not closed here, so that is
  // up to the parent.
  const save = handleSubmit((fields) => onSave({ ...fields, showCustomerName, includeOverallSaleAmount }), tellErrors(formState));

  // Only `false` is filtered out, so an empty footer remains as an empty line. Header 'Hello' with
  // the name on, the amount off and footer 'Thanks' gives three lines: 'Hello CUSTOMER_NAME', the
  // body placeholder and 'Thanks'.
  const lines = [
    `${header} ${showCustomerName ? 'CUSTOMER_NAME' : ''}`,
    BODY,
    isSale && includeOverallSaleAmount && `${t('payment.due')}/${t('payment.adv')}: ₹ ₹ ₹ ₹`,
    footer,
  ].filter((line) => line !== false);

  return (
    <FormSheet
      visible={visible}
      height={0.95}
      onClose={onClose}
      title={t('label.setMessageFormat')}
      submitTitle={t('btn.save')}
      onSubmit={save}
    >
      <RenderFormInputField
        control={control}
        name="header"
        label={t('label.smsHeader')}
        placeholder={t('label.smsHeader')}
        rules={[required]}
        maxLength={MAX_LENGTH}
        boxStyle={styles.first}
      />
      <CheckBoxInput
        title={t('label.suffixCustomerName')}
        checked={showCustomerName}
        onPress={() => setShowCustomerName(!showCustomerName)}
      />
      <PickField
        label={t('label.smsBodyMessage')}
        text={BODY}
        icon="lock"
        onPress={() => showToast(t('message.systemWillGenerateSMSBody'))}
        boxStyle={styles.first}
      />
      {isSale && (
        <CheckBoxInput
          title={t('label.includeOverallAmount')}
          checked={includeOverallSaleAmount}
          onPress={() => setIncludeOverallSaleAmount(!includeOverallSaleAmount)}
        />
      )}
      <RenderFormInputField
        control={control}
        name="footer"
        label={t('label.smsFooter')}
        placeholder={t('label.smsFooter')}
        rules={[required]}
        maxLength={MAX_LENGTH}
        multiline
        boxStyle={isSale && styles.first}
      />
      <View role="group" aria-label={t('label.preview')} style={styles.preview}>
        <AppText kind="note" maxFontSizeMultiplier={littleLarger} style={styles.caption}>
          {t('label.preview')}
        </AppText>
        {!isEmpty(header) &&
          // biome-ignore lint/suspicious/noArrayIndexKey: two lines may be the same
          lines.map((line, index) => <AppText key={index}>{line}</AppText>)}
      </View>
    </FormSheet>
  );
}

/**
 * The caption sits on the dashed border: its negative `top` lifts it over the edge, and its white
 * background hides the dashes behind it. `minHeight` keeps the box open while there is no header
 * to preview.
 */
const styles = StyleSheet.create({
  first: { marginTop: space.s },
  preview: {
    minHeight: 60,
    marginTop: space.l,
    padding: space.m,
    gap: space.s,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.control,
    borderColor: color.inkSoft,
  },
  caption: { position: 'absolute', top: -10, left: 10, paddingHorizontal: 5, fontWeight: '700', backgroundColor: color.white },
});
