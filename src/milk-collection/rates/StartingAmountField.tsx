/*
 * Shows the starting amount of a chart in a row, and opens a dialog to enter another one. The
 * parent owns the amount and gets the new one through handleStartingAmount, while this code holds
 * just the open state and the text being typed. The amount stays text throughout, as
 * preparePerPointRateChartData expects it.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { numberOnly, required } from '../../components/form/validators';
import { Press } from '../../components/Press';
import { CancelButton } from '../../components/window/CancelButton';
import { Dialog } from '../../components/window/Dialog';
import { useText } from '../../core/i18n';
import { size, space } from '../../core/theme';

type Props = { startingAmount: string; handleStartingAmount: (amount: string) => void };

/** The rate for the lowest FAT and SNF, from which all others are calculated. */
export function StartingAmountField({ startingAmount, handleStartingAmount }: Props) {
  const t = useText();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  // The row and its button open the same dialog. The row has no role of its own, so that screen
  // readers announce the button instead. An empty amount is shown as "0.0" too, because Number('')
  // is 0.
  return (
    <>
      <Press accessibilityRole="none" onPress={() => setOpen(true)} style={styles.row}>
        <AppText style={styles.fill}>{t('collection.snfChart.startingAmount')}</AppText>
        <AppText kind="amount">{Number(startingAmount) === 0 ? '0.0' : startingAmount}</AppText>
        <Button small look="plain" title={t('btn.edit')} onPress={() => setOpen(true)} />
      </Press>
      <Dialog visible={isOpen} onClose={close} title="Starting Amount">
        <StartingAmountForm onClose={close} onSubmit={handleStartingAmount} />
      </Dialog>
    </>
  );
}

function StartingAmountForm({ onClose, onSubmit }: { onClose: () => void; onSubmit: (amount: string) => void }) {
  const t = useText();
  // The field starts empty instead of with the current amount, so the user types the whole number.
  // Closing without submitting leaves the parent's amount as it was.
  const { control, handleSubmit } = useForm({ defaultValues: { amount: '' } });
  // Runs only if the amount is filled in and passes numberOnly; otherwise the dialog stays open
  // with the error. The keyboard's submit key and the button both come through here, so neither
  // can get round the rules.
  const submit = handleSubmit(({ amount }) => {
    onClose();
    onSubmit(amount);
  });
  return (
    <>
      <AppText align="center">Please provide the initial value for the chart.</AppText>
      <RenderFormInputField
        control={control}
        name="amount"
        label={t('collection.snfChart.startingAmount')}
        placeholder="0.00"
        rules={[required, numberOnly]}
        inputMode="decimal"
        maxLength={5}
        required
        autoFocus
        onSubmitEditing={() => void submit()}
      />
      <ButtonRow>
        <CancelButton title={t('btn.close')} onPress={onClose} />
        <Button title={t('collection.btn.submit')} onPress={submit} />
      </ButtonRow>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { minHeight: size.touch, marginTop: space.xs, paddingHorizontal: space.s, flexDirection: 'row', alignItems: 'center', gap: space.s },
});
