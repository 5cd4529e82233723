import { type Control, type FieldPath, type FieldValues, useWatch } from 'react-hook-form';
import { Platform, StyleSheet } from 'react-native';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { currencyWithSignNumber, notZero, required } from '../../components/form/validators';
import { useText } from '../../core/i18n';
import { color, size } from '../../core/theme';

/** On Android, only the `numeric` keyboard has a minus key. */
const keyboard = Platform.OS === 'web' ? ({ inputMode: 'decimal' } as const) : ({ keyboardType: 'numeric' } as const);

type Props<Form extends FieldValues> = {
  control: Control<Form>;
  name: FieldPath<Form>;
  /** By default, the label for a customer's payment. */
  label?: string;
};

/** The field for an amount, in large figures since a mistake costs money. A negative amount is paid back. */
export function AmountField<Form extends FieldValues>({ control, name, label }: Props<Form>) {
  const t = useText();
  const isEmpty = useWatch({ control, name }) === '';
  return (
    <RenderFormInputField
      control={control}
      name={name}
      label={label ?? t('label.amount')}
      placeholder={label ?? t('label.enterAmount')}
      required
      rules={[required, currencyWithSignNumber, notZero]}
      maxLength={10}
      style={[styles.field, !isEmpty && styles.amount]}
      {...keyboard}
    />
  );
}

const styles = StyleSheet.create({
  field: { minHeight: size.main },
  amount: { fontSize: 26, fontWeight: '700', color: color.ink, fontVariant: ['tabular-nums'] },
});
