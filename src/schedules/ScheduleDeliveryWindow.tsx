/*
 * Shows the form that creates or edits one schedule and saves it through the matching action. The
 * input lives in one draft object: a change in a field replaces the draft with a new one, and the
 * next render works out the validation errors from it again. Saving stops at those errors;
 * otherwise the schedule that the action returns goes to the parent once the form has been told to
 * close. A second window, for choosing the product, is rendered beside the form and writes into
 * the same draft.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { DateField } from '../components/form/DateField';
import { Field, PickField } from '../components/form/Field';
import { FormSheet } from '../components/form/FormSheet';
import { Select } from '../components/form/Select';
import { required } from '../components/form/validators';
import { textOf, useText } from '../core/i18n';
import { customFieldLevelValidation } from '../core/Lib/values';
import { showSnackbarMessage, showToast } from '../core/messages';
import { navigate } from '../core/navigation';
import { space } from '../core/theme';
import { ProductListWindow } from '../products/ProductListWindow';
import { RepeatFields } from './RepeatFields';
import { draftOf, newDraft, quantityRules, type Schedule, type ScheduleDraft, shifts, withStart } from './schedule';
import { createScheduleProductDeliveryAction, updateScheduleProductDeliveryAction } from './scheduleActions';

type Props = {
  visible: boolean;
  /** Also called after a save. */
  onClose: () => void;
  customerId: number;
  /**
   * Reaches only the create action; an update is sent without it.
   */
  forNewCust: boolean;
  /** The schedule to edit. Without one, the form creates a schedule. */
  selected?: Schedule;
  /**
   * Receives the schedule that the action returned, not the draft, and runs after `onClose`.
   */
  onSaved: (schedule: Schedule) => void;
};

/** The form for a schedule: which product a customer gets, how much of it, and on which days. */
export function ScheduleDeliveryWindow({ visible, onClose, customerId, forNewCust, selected, onSaved }: Props) {
  const t = useText();
  // The initializer runs once per mount, so a later change of `selected` does not refill the form.
  // The object is kept to recognise a form that nobody has edited.
  const [untouched] = useState(() => (selected ? draftOf(selected) : newDraft(new Date())));
  // Starts as the very same object as `untouched`. `save` compares the two by identity, so
  // changing the quantity and then typing the old value again still counts as an edit.
  const [draft, setDraft] = useState(untouched);
  const [isTried, setTried] = useState(false);
  const [isPicking, setPicking] = useState(false);

  const { product, shift, quantity, start_date, hasEnd, end_date } = draft;
  // Spreads the draft of the current render, so of two calls in one event the second would undo
  // the first. Values that belong together therefore go into one call, as `product` with
  // `quantity` after a pick, or `hasEnd` with `end_date` when the box is toggled.
  const change = (changes: Partial<ScheduleDraft>) => setDraft({ ...draft, ...changes });
  // Worked out on every render, but the fields show them only once `isTried` is set. The quantity
  // rules depend on the unit of the product and get undefined until one is picked.
  const errors = {
    product: customFieldLevelValidation(product, [required]),
    quantity: customFieldLevelValidation(quantity, quantityRules(product?.unit)),
  };

  async function save() {
    if (errors.product || errors.quantity) {
      // The first press on an unedited form only reveals the field errors. The toast is added when
      // the user has edited something or presses save again.
      if (isTried || draft !== untouched) showToast(t('validation.fixError'));
      return setTried(true);
    }
    const { scheduleProduct, message } = selected
      ? await updateScheduleProductDeliveryAction(customerId, selected, draft)
      : await createScheduleProductDeliveryAction(customerId, draft, forNewCust);
    // Without a returned schedule the window stays open and the draft is kept, so the user can try
    // again.
    if (!scheduleProduct) return;
    onClose();
    onSaved(scheduleProduct);
    showSnackbarMessage({ message, delay: 200 });
  }

  return (
    <>
      <FormSheet
        visible={visible}
        onClose={onClose}
        title={t('header.scheduleProductDelivery')}
        height={0.9}
        submitTitle={t('btn.save')}
        onSubmit={save}
        closeTitle={t('btn.close')}
      >
        <View style={styles.form}>
          <PickField
            label={t('label.productName')}
            required
            text={product?.product_name}
            error={isTried ? errors.product : undefined}
            onPress={() => setPicking(true)}
          />
          <Select
            label={t('label.shift')}
            required
            sheet
            data={shifts.map(({ value, title }) => ({ id: value, name: t(title) }))}
            value={shift}
            onChange={(picked) => change({ shift: picked })}
          />
          <Field
            label={t('label.quantity')}
            required
            inputMode="decimal"
            maxLength={10}
            value={quantity}
            error={isTried ? errors.quantity : undefined}
            onChangeText={(typed) => change({ quantity: typed })}
            end={
              product && (
                <AppText tone="inkSoft" style={styles.unit}>
                  {textOf('unit', product.unit)}
                </AppText>
              )
            }
          />
          <View style={styles.pair}>
            <DateField
              label={t('label.deliveryStartDate')}
              required
              value={start_date}
              onChange={(date) => setDraft(withStart(draft, date))}
              boxStyle={styles.fill}
            />
            <DateField
              label={t('label.endDate')}
              optional
              placeholder={t('label.endDate')}
              value={end_date}
              min={start_date}
              disabled={!hasEnd}
              onChange={(date) => change({ end_date: date })}
              boxStyle={styles.fill}
            />
          </View>
          <CheckBoxInput
            title={t('v2.scheduleDelivery.label.endDateChkBoxMsg')}
            checked={hasEnd}
            onPress={() => change({ hasEnd: !hasEnd, end_date: undefined })}
            style={styles.stop}
          />
          <RepeatFields schedule={draft} onChange={change} />
        </View>
      </FormSheet>
      <ProductListWindow
        visible={isPicking}
        onClose={() => setPicking(false)}
        subtitle={({ product_category_name, unit }) => `${product_category_name ?? ''} (${textOf('sUnit', unit)})`.trim()}
        onPick={(picked) => change({ product: picked, quantity: '' })}
        onAdd={() => navigate('productForm')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  form: { marginTop: -space.s },
  fill: { flex: 1 },
  pair: { flexDirection: 'row', gap: space.s },
  unit: { paddingRight: space.m },
  stop: { marginTop: space.s },
});
