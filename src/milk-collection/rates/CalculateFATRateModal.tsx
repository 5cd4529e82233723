/*
 * Works out the price of a kilogram of fat from two typed figures, a fat percentage and the milk
 * price that goes with it. The form is watched, so each keystroke renders again and the result
 * under the fields is recalculated at once. Nothing is stored here: only when both fields pass
 * their rules does the result go to the parent through handleFatRate, and the parent decides what
 * to do with it.
 */
import { useForm, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { tellErrors } from '../../components/form/tellErrors';
import { currencyNumber, notZero, required } from '../../components/form/validators';
import { CancelButton } from '../../components/window/CancelButton';
import { Dialog } from '../../components/window/Dialog';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { color, radius, space } from '../../core/theme';
import { kgFatRate } from './rateChart';

type Props = { showModal: boolean; toggleModal: () => void; handleFatRate: (rate: string) => void };

/** Calculates the price of a kilogram of fat from the price of milk with a certain fat percentage. */
export function CalculateFATRateModal({ showModal, toggleModal, handleFatRate }: Props) {
  const t = useText();
  // Both fields start empty, so the first calculation runs on two empty strings and the field
  // rules, not the calculation, stop an incomplete form from being submitted.
  const { control, formState, handleSubmit } = useForm({ defaultValues: { fatPercentage: '', fatRate: '' } });
  // Watched values are typed as possibly undefined, hence the fallbacks to an empty string in the
  // next step.
  const { fatPercentage, fatRate } = useWatch({ control });
  const result = kgFatRate(fatPercentage ?? '', fatRate ?? '');

  // Runs only after validation. It hands over the result as calculated, while money() formats it
  // just for display.
  function submit() {
    toggleModal();
    handleFatRate(result);
  }

  return (
    <Dialog visible={showModal} onClose={toggleModal} title={t('collection.label.calculateKgFatRate')}>
      <RenderFormInputField
        control={control}
        name="fatPercentage"
        label={t('collection.label.fatPercentage')}
        placeholder="Enter any FAT(%)"
        // With 0% fat there is no result, so nothing must be saved.
        rules={[required, currencyNumber, notZero]}
        inputMode="decimal"
        maxLength={4}
        required
      />
      <RenderFormInputField
        control={control}
        name="fatRate"
        label={t('collection.label.fatRate')}
        placeholder={`Enter the rate of ${fatPercentage} FAT %`}
        rules={[required, currencyNumber]}
        inputMode="decimal"
        maxLength={6}
        required
      />
      <View style={styles.result}>
        <AppText style={styles.fill}>{t('collection.label.kgFatRate')}</AppText>
        <AppText kind="heading">{money(result)}</AppText>
      </View>
      <ButtonRow>
        <CancelButton title={t('btn.close')} onPress={toggleModal} />
        <Button title={t('btn.saveAndContinue')} onPress={handleSubmit(submit, tellErrors(formState))} />
      </ButtonRow>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  result: {
    marginTop: space.s,
    padding: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderRadius: radius.control,
    backgroundColor: color.milkPale,
  },
});
