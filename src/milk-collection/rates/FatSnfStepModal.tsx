/*
 * Asks for one new FAT or SNF range and its amount, and passes it on as text once all rules hold.
 * The first range may start anywhere from the lower limit, but a later one has a fixed start, 0.1
 * above the end of the last. That way the ranges stay in ascending order and never overlap.
 */
import { useForm } from 'react-hook-form';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import type { Rule } from '../../components/form/validators';
import { CancelButton } from '../../components/window/CancelButton';
import { Dialog } from '../../components/window/Dialog';
import { useText } from '../../core/i18n';
import { type ChartFormat, LIMITS, type RateChartStep } from './rateChart';

type Props = {
  visible: boolean;
  onClose: () => void;
  type: 'FAT' | 'SNF';
  /** The last step so far. The new one starts where it ends. */
  last?: RateChartStep;
  chartFormat: ChartFormat;
  onSubmit: (step: RateChartStep) => void;
};

const notes = { FAT: 'Min Fat value 2 and max Fat value is 15', SNF: 'Min SNF value 4 and max SNF value is 12' };

/**
 * Builds a field rule from a test and its message. The value is turned into text first, so the
 * tests can use string methods.
 */
const rule =
  (isGood: (value: string) => boolean, error: string): Rule =>
  (value) =>
    isGood(String(value)) ? undefined : error;
/**
 * Number('') is 0, so an empty field passes this rule and needs filled as well.
 */
const number = (error: string) => rule((text) => !Number.isNaN(Number(text)), error);
const filled = (error: string) => rule((text) => text.trim() !== '', error);
/**
 * Refuses a digit from 1 to 9 in the second decimal place or later. 3.5 and 3.50 pass, but 3.55
 * and 3.05 don't.
 */
const oneDecimal = rule((text) => !/\.\d+[1-9]/.test(text), 'Only one number after the decimal point is allowed');

export function FatSnfStepModal({ visible, onClose, type, last, chartFormat, onSubmit }: Props) {
  const t = useText();
  // Rounded because 4.1 + 0.1 gives 4.199999999999999 in floating point, and this text is both the
  // prefilled start and the bound in its rule. After a step ending at 4.1 the next starts at 4.2.
  const lowest = (last ? Number(last.toValue) + 0.1 : LIMITS[type].min).toFixed(1);
  const highest = LIMITS[type].max;
  const from = t(type === 'FAT' ? 'collection.snfChart.fromFatValue' : 'collection.snfChart.fromSnfValue');
  const amount = chartFormat === 'perPoint' ? 'Step Amount' : t('collection.snfChart.rate');
  // With a last step the start is filled in here and its field is locked. The end is checked
  // against the current start, so the start field lists toValue in its deps to have it checked
  // again after a change.
  const { control, getValues, handleSubmit } = useForm({ defaultValues: { fromValue: last ? lowest : '', toValue: '', stepAmount: '' } });
  // Runs the callback only if all fields are valid. The amount is stored as the step's rate in
  // both chart formats; only its label differs.
  const submit = handleSubmit(({ fromValue, toValue, stepAmount }) => {
    onClose();
    onSubmit({ fromValue, toValue, rate: stepAmount });
  });

  const field = { control, placeholder: '0.00', inputMode: 'decimal', maxLength: 5, required: true } as const;
  return (
    <Dialog visible={visible} onClose={onClose} title="Point">
      <AppText align="center">{notes[type]}</AppText>
      <RenderFormInputField
        {...field}
        name="fromValue"
        label={from}
        rules={[
          number('Invalid Number'),
          filled('Please enter the number'),
          rule((text) => Number(text) >= Number(lowest), `Enter more than or equal to ${lowest}`),
          oneDecimal,
        ]}
        deps={['toValue']}
        editable={!last}
        autoFocus={!last}
      />
      <RenderFormInputField
        {...field}
        name="toValue"
        label={t(type === 'FAT' ? 'collection.snfChart.toFatValue' : 'collection.snfChart.toSnfValue')}
        rules={[
          number('Invalid Number'),
          filled('Please enter the number'),
          rule((text) => Number(text) <= highest, `Enter less than or equal to ${highest}`),
          rule((text) => Number(text) > Number(getValues('fromValue')), `Must be more than [${from}] value`),
          oneDecimal,
        ]}
        autoFocus={last !== undefined}
      />
      <RenderFormInputField
        {...field}
        name="stepAmount"
        label={amount}
        rules={[number('Invalid Amount'), filled(`Please enter the ${amount}`)]}
        onSubmitEditing={() => void submit()}
      />
      <ButtonRow>
        <CancelButton title={t('btn.close')} onPress={onClose} />
        <Button title={t('collection.btn.submit')} onPress={submit} />
      </ButtonRow>
    </Dialog>
  );
}
