/*
 * Shows the stored price of a kilogram of fat in an editable field and sends changes to the
 * service. A figure reaches save in two ways: typed and submitted through the form's rules, or
 * worked out in the calculator dialog, which fills the field and sends its result straight on.
 * After a successful save the sent figure becomes the form's new starting value.
 */
import { useForm } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { minValue, type Rule, required } from '../../components/form/validators';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { useAppSelector } from '../../core/store';
import { color, size, space } from '../../core/theme';
import { updateFatRate } from '../mcRateActions';
import { CalculateFATRateModal } from './CalculateFATRateModal';

/**
 * The smallest rate the field accepts when the form is submitted: 99 is refused, 100 passes.
 */
const LOWEST = 100;
/**
 * An empty field passes here, because Number('') is 0 and not NaN. The required rule has to catch
 * it.
 */
const aNumber: Rule = (rate) => (Number.isNaN(Number(rate)) ? 'Enter number only' : undefined);
const above0: Rule = (rate) => (Number(rate) > 0 ? undefined : 'Must be above 0');

/** The form for the price of a kilogram of fat, for sellers who are paid by fat alone. */
export function FatRateForm() {
  const t = useText();
  // Undefined while no rate is stored, which the form below turns into an empty field.
  const stored = useAppSelector((state) => state.milkCollection.mcRates.fatOnly);
  const { control, handleSubmit, setValue, clearErrors, reset } = useForm({
    values: { fat_rate: String(stored ?? '') },
    // Keeps the user's input if the rates load meanwhile.
    resetOptions: { keepDirtyValues: true },
  });
  const calculator = useOpening();

  // On failure it stops before the reset, so the figure stays in the field as unsaved input and
  // can be sent again.
  async function save(fat_rate: string) {
    if (!(await updateFatRate({ fat_rate })).success) return;
    // Makes the saved figure the default, so the field no longer counts as edited and a later
    // change in the store can show up in it.
    reset({ fat_rate });
    showSnackbarMessage({ message: t('collection.message.rateUpdated'), delay: 500 });
  }

  return (
    <>
      <View style={styles.row}>
        <RenderFormInputField
          control={control}
          name="fat_rate"
          label={t('collection.label.fatRatePerKg')}
          placeholder={t('collection.label.fatRatePerKg')}
          rules={[aNumber, required, above0, minValue(LOWEST)]}
          inputMode="decimal"
          maxLength={6}
          boxStyle={styles.rate}
          style={styles.figure}
        />
        <Button title={t('btn.save')} onPress={handleSubmit(({ fat_rate }) => save(fat_rate))} style={styles.save} />
      </View>
      <View style={styles.help}>
        <AppText tone="inkSoft">To calculate the FAT Rate (per KG) from the FAT(%). Please touch the button below.</AppText>
        <Button
          look="outline"
          icon={{ name: 'calculate' }}
          title={t('collection.btn.calculateKgFatRate')}
          onPress={() => calculator.open()}
        />
      </View>
      {calculator.render(({ visible, onClose }) => (
        <CalculateFATRateModal
          showModal={visible}
          toggleModal={onClose}
          handleFatRate={(rate) => {
            // Marked as dirty so that rates loading during the save don't replace the calculated
            // figure, just as with typed input.
            setValue('fat_rate', rate, { shouldDirty: true });
            // Setting a value doesn't validate it by default, so an error about the earlier input
            // would otherwise stay below the new figure.
            clearErrors();
            void save(rate);
          }}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  rate: { flex: 1, marginTop: space.s },
  figure: { minHeight: size.main - 2, fontSize: 22, fontWeight: '700', color: color.ink, fontVariant: ['tabular-nums'] },
  save: { minWidth: 110, marginTop: space.s },
  help: { marginTop: space.m, paddingTop: space.m, gap: space.s, borderTopWidth: 1, borderColor: color.hair },
});
