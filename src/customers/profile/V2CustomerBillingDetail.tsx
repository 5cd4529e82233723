/*
 * Loads a customer's billing terms into a form and saves them back, either between the profile and
 * schedule steps or on its own. `forNewCust` makes the difference: it adds the step circles and
 * the skip button, sends back to step one and leads on to step three after saving. Otherwise
 * saving shows a message and goes back. Saving and the credit limits wait until the stored values
 * are in the form.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { FormPage } from '../../components/form/FormPage';
import { FormSelect, RenderFormInputField } from '../../components/form/RenderFormInputField';
import { useInitialValues } from '../../components/form/useInitialValues';
import { currencyNumber } from '../../components/form/validators';
import { Icon } from '../../components/Icon';
import { Disc } from '../../components/Picture';
import { useLeave } from '../../components/useLeave';
import { CancelButton } from '../../components/window/CancelButton';
import { useBackPress } from '../../components/window/useBackPress';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { Permission } from '../../core/Permission';
import type { ScreenProps } from '../../core/routes';
import { color, space } from '../../core/theme';
import { type BillingFields, showCustomer, updateCustomerAction } from '../customerActions';
import { accountTypes, billingPeriods, type Term } from './billing';
import { CreditLimits } from './CreditLimits';
import { FormSteps } from './FormSteps';
import { Note } from './Note';

/**
 * Form inputs hold text. Null and undefined become empty, but 0 stays visible as '0', which a
 * plain truth test would lose.
 */
const amountText = (amount?: number | null) => String(amount ?? '');

/** The billing terms of a customer. This is the second step for a new customer, and also a form of its own. */
export default function V2CustomerBillingDetail({ route }: ScreenProps<'v2CustomerBillingDetail'>) {
  const t = useText();
  // `isNewCusVisitFirstTime` is not used on this screen, only handed on to the schedule step.
  const { id, forNewCust = false, isNewCusVisitFirstTime } = route.params;
  const { goBack, replace } = useLeave();
  const { control, getValues, handleSubmit, reset, setValue } = useForm<BillingFields>({
    defaultValues: { billing_period: '', account_type: '', opening_balance: '', min_balance: '', warning_min_balance: '' },
  });
  const [isLoaded, setLoaded] = useState(false);
  // Kept here and not left to the save button, since the skip button must be disabled during a
  // save too.
  const [isSaving, setSaving] = useState(false);

  // Passes the id, so step one loads and updates the customer that already exists instead of
  // creating a second one.
  const stepBack = () => replace('v2CustomerProfileForm', { id, forNewCust: true });
  // Serves both the skip button and a successful save. Skipping sends nothing to the server, so
  // unsaved input is dropped.
  const goOn = () => replace('v2ScheduleDelivery', { id, forNewCust: true, isNewCusVisitFirstTime });
  // Only a new customer gets a handler, because the steps replace one another and the previous one
  // has to be opened again.
  useBackPress(forNewCust ? stepBack : undefined);

  useInitialValues(
    () => showCustomer({ id, forNewCust }),
    ({ customer: { billing_period, account_type, opening_balance, min_balance, warning_min_balance } }) => {
      // Fills all fields at once and makes the loaded values the form's new defaults. The three
      // amounts are turned into text on the way: a stored -500 becomes '-500'.
      reset({
        billing_period,
        account_type,
        opening_balance: amountText(opening_balance),
        min_balance: amountText(min_balance),
        warning_min_balance: amountText(warning_min_balance),
      });
      // Must follow `reset`. It mounts `CreditLimits`, which reads the two limits once at mount;
      // with the form still empty, its checkbox would start unticked despite stored limits.
      setLoaded(true);
    },
    forNewCust ? stepBack : undefined,
  );

  async function save(fields: BillingFields) {
    setSaving(true);
    // `handleSubmit` calls this only when the rules of the fields pass. The flag is added to the
    // fields so that the server call also tells a setup step from a later edit.
    const { success, message } = await updateCustomerAction(id, { ...fields, for_new_cust: forNewCust });
    setSaving(false);
    // After a failure the form stays open with what was entered, and both buttons work again.
    if (!success) return;
    // Moves on without a message; only the form on its own confirms the save.
    if (forNewCust) return goOn();
    showSnackbarMessage({ message, delay: 500 });
    goBack();
  }

  /** A field whose choices come with explanations. */
  const term = (name: 'billing_period' | 'account_type', label: string, terms: Term[], note?: string) => (
    <FormSelect
      control={control}
      name={name}
      label={label}
      placeholder={label}
      required
      sheet
      note={note}
      data={terms.map(({ value, title, subtitle }) => ({ id: value, name: t(title), subtitle: t(subtitle) }))}
    />
  );
  return (
    <FormPage
      top={
        <View style={styles.top}>
          <Disc side={110}>
            <Icon family="FontAwesome" name="money" size={46} color={color.brandDark} />
          </Disc>
          {forNewCust && <FormSteps steps={2} />}
        </View>
      }
      footer={
        <View style={styles.buttons}>
          {forNewCust && <CancelButton title={t('btn.skip').toUpperCase()} disabled={isSaving} onPress={goOn} style={styles.one} />}
          <Button
            title={t('btn.saveAndContinue')}
            busyTitle={t('btn.submitting')}
            loading={isSaving}
            disabled={!isLoaded}
            onPress={handleSubmit(save)}
            style={styles.two}
          />
        </View>
      }
    >
      {term('billing_period', t('billingPeriod.billingPeriod'), billingPeriods, t('billingPeriod.billingPeriodWindowSubtitle'))}
      {term('account_type', t('accountType.accountType'), accountTypes)}
      <RenderFormInputField
        control={control}
        name="opening_balance"
        label={t('customer.pastDueBalance')}
        placeholder={t('customer.pastDueBalance')}
        optional
        rules={[currencyNumber]}
        inputMode="decimal"
        maxLength={10}
      />
      <Note>{t('message.dueBalanceCanNotChange')}</Note>
      <Note>{t('message.toAddAdvanceAmount')}</Note>
      {isLoaded && (forNewCust || Permission.isMilkman()) && <CreditLimits control={control} getValues={getValues} setValue={setValue} />}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  top: { alignItems: 'center' },
  buttons: { flexDirection: 'row', gap: space.s },
  one: { flex: 1, paddingHorizontal: space.s },
  two: { flex: 2 },
});
