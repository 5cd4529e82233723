/*
 * Lets the user correct a recorded milk purchase and shows the new total while they type. Text
 * fields live in the form, whereas the date, shift and milk type are separate state; save combines
 * both. The way the milk was bought decides which fields appear, and whether a change of fat, SNF
 * or chart looks up the rate again. The price is calculated from the stored and the current
 * figures on each render, and the request sends that result.
 */
import { useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { DateField } from '../../components/form/DateField';
import { PickField } from '../../components/form/Field';
import { FormSheet } from '../../components/form/FormSheet';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { currencyNumber, maxLength, required } from '../../components/form/validators';
import { MoneyLine } from '../../components/MoneyLine';
import { type TextKey, useText } from '../../core/i18n';
import { readDate } from '../../core/Lib/dates';
import { showSnackbarMessage } from '../../core/messages';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import { BUY_TYPES, type MilkType } from '../../core/slices/milkCollection/buyTypes';
import { store } from '../../core/store';
import { space } from '../../core/theme';
import { ChartChoices, ShiftChoices } from '../MilkChoices';
import { updateBuyMilk } from '../mcBuyMilkActions';
import { chartRate } from '../milkPrice';
import { buyTypeOf, correctedPrice, type Figures, shownRate } from './purchaseEdit';

type Props = { visible: boolean; onClose: () => void; purchase: MilkPurchase; onSaved: () => void };
type Fields = Figures & { note: string };

/**
 * Only null and undefined become empty. A stored 0 stays "0".
 */
const asText = (value: string | number | null | undefined) => String(value ?? '');

/** The form to correct a purchase. The seller and product can't be changed. */
export function EditBuyMilkModal({ visible, onClose, purchase, onSaved }: Props) {
  const t = useText();
  // Derived from the purchase and not editable, so a correction never changes the way in which the
  // milk was bought.
  const buyType = buyTypeOf(purchase);
  // This and the states below take the purchase only on mounting. To edit another purchase, the
  // component has to be mounted anew, for example with a different key.
  const [date, setDate] = useState(() => readDate(purchase.purchase_date));
  const [shift, setShift] = useState(purchase.day_shift);
  const [milkType, setMilkType] = useState(purchase.milk_type);
  // The texts as they were on opening. There is no setter, because they serve as the fixed basis
  // for correctedPrice and for the field lengths, besides being the default values.
  const [stored] = useState<Fields>(() => ({
    fat: asText(purchase.fat),
    snf: asText(purchase.snf),
    quantity: asText(purchase.quantity),
    rate: shownRate(purchase),
    note: asText(purchase.note),
  }));
  const { control, handleSubmit, getValues, setValue, formState } = useForm({ defaultValues: stored });
  // useWatch renders the form again on each change, which keeps the total current. Its values may
  // be partial, so the stored ones fill the gaps.
  const price = correctedPrice(purchase, stored, { ...stored, ...useWatch({ control }) });

  /** Fills in the rate from the chart. Runs when the fat, the SNF or the chart changes, so a typed rate stays until then. */
  function setRate(chartOf: MilkType | null) {
    if (buyType !== BUY_TYPES.fatSnf) return;
    // Read at the moment of the change, not subscribed to. Rates that reload while the form is
    // open therefore don't alter a rate by themselves.
    const { cmFatSnfRates, bmFatSnfRates } = store.getState().milkCollection.mcRates;
    // Any choice but "cow" uses the buffalo chart, including null. The fat and SNF come from
    // getValues, since the watched values belong to the last render.
    const found = chartRate(chartOf === 'cow' ? cmFatSnfRates : bmFatSnfRates, getValues(), Number.parseFloat);
    // Before the first attempt to submit, filling in the rate shows no error. After that, it is
    // validated at once, so that an old error doesn't remain beside a new rate.
    setValue('rate', found, { shouldValidate: formState.isSubmitted });
  }

  async function save(typed: Fields) {
    // The order matters: the calculated rate has to come after the typed fields to replace the
    // typed one, so that rate and total belong together. The date is sent as a local day without a
    // time, such as "Mon Mar 10 2025".
    const { success } = await updateBuyMilk({
      ...typed,
      id: purchase.id,
      sellerId: purchase.seller_customer_id,
      rate: price.rate,
      totalAmount: Number(price.total),
      milkType,
      date: date.toDateString(),
      dayShift: shift,
      buyType,
    });
    // On failure the sheet stays open with everything that was typed, and the parent isn't told to
    // refresh.
    if (!success) return;
    showSnackbarMessage({ message: t('message.recordUpdated'), delay: 500 });
    onSaved();
    onClose();
  }
  /** Returns the maximum length of a field. A stored value that is longer has to fit too. */
  const maxLengthOf = (name: keyof Fields, usual: number) => Math.max(usual, stored[name].length);
  // Runs instead of save if a field breaks its rules.
  const tellErrors = () => showSnackbarMessage({ message: t('validation.fixError'), isError: true, smallLength: true });

  // The input and the rule share one limit. A stored quantity of "1234.567" has 8 characters, so
  // the limit rises from 6 to 8, and the unchanged value can still be submitted. Typing in the
  // quantity or rate doesn't look up the chart, which lets a typed rate stand.
  const figure = (name: 'fat' | 'snf' | 'quantity' | 'rate', placeholder: TextKey) => (
    <RenderFormInputField
      control={control}
      name={name}
      label={t(`collection.label.${name}`)}
      placeholder={t(placeholder)}
      rules={[required, currencyNumber, maxLength(maxLengthOf(name, 6))]}
      inputMode="decimal"
      maxLength={maxLengthOf(name, 6)}
      onType={name === 'fat' || name === 'snf' ? () => setRate(milkType) : undefined}
      boxStyle={styles.half}
    />
  );
  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title={t('header.editDelivery')}
      submitTitle={t('btn.update')}
      onSubmit={handleSubmit(save, tellErrors)}
    >
      <View style={[styles.pair, styles.first]}>
        <DateField label={t('collection.label.purchaseDate')} value={date} onChange={setDate} boxStyle={styles.half} />
        <PickField
          label={t('collection.label.selectSeller')}
          text={purchase.name}
          icon="lock"
          onPress={() => showSnackbarMessage({ message: t('message.canNotChange'), isError: true, smallLength: true })}
          boxStyle={styles.half}
        />
      </View>
      <ShiftChoices value={shift} onChange={setShift} style={styles.choices} />
      {buyType === BUY_TYPES.fatSnf && (
        <ChartChoices
          value={milkType}
          onChange={(chosen) => {
            setMilkType(chosen);
            // The chosen type is passed on directly, because milkType keeps its old value until
            // the next render and would select the previous chart.
            setRate(chosen);
          }}
          style={styles.choices}
        />
      )}
      {buyType !== BUY_TYPES.fixRate && (
        <View style={styles.pair}>
          {figure('fat', 'collection.label.enterFat')}
          {buyType === BUY_TYPES.fatSnf && figure('snf', 'collection.label.enterSnf')}
        </View>
      )}
      <View style={styles.pair}>
        {figure('quantity', 'collection.label.enterQuantity')}
        {figure('rate', 'collection.label.rate')}
      </View>
      <RenderFormInputField
        control={control}
        name="note"
        label={t('collection.label.note')}
        placeholder={t('collection.label.enterNote')}
        maxLength={maxLengthOf('note', 50)}
      />
      <View style={styles.total}>
        <MoneyLine isTotal label={t('collection.label.total')} value={`${price.total}/-`} />
      </View>
    </FormSheet>
  );
}

const styles = StyleSheet.create({
  first: { marginTop: -space.s },
  pair: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
  total: { marginTop: space.s },
  choices: { marginTop: space.m },
});
