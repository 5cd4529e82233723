/*
 * Edits the values of a new or existing expense, starting from `detail`. The date, amount and
 * remark are bound to the form directly. The other values are chosen in sheets: `opened` says
 * which sheet is visible, `pick` writes the choice into the form, and `useWatch` brings it back
 * for display. `save` runs once the rules pass, and `id` decides between creating and updating.
 */
import { useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { Button } from '../components/Button';
import { PickField } from '../components/form/Field';
import { FormPage } from '../components/form/FormPage';
import { FormDate, RenderFormInputField } from '../components/form/RenderFormInputField';
import { currencyNumber, maxLength, maxValue, required } from '../components/form/validators';
import { useLeave } from '../components/useLeave';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { useText } from '../core/i18n';
import { getPastDate } from '../core/Lib/dates';
import { showSnackbarMessage } from '../core/messages';
import { Permission } from '../core/Permission';
import { color, size } from '../core/theme';
import { CategoryWindow } from './CategoryWindow';
import { type ExpenseValues, expenseValues, type FormDetail, paymentModeText, roleText, statusText } from './expense';
import { createExpenseAction, updateExpenseAction } from './expenseActions';

type Props = {
  /** Undefined for a new expense. */
  id?: number;
  /**
   * Its `expense` is read on the first render only, so later values need a new `key` on this
   * component. Its lists of choices are read on each render.
   */
  detail: FormDetail;
};

/**
 * The sheets that a field can open. The state holds one of these or undefined, so at most one
 * sheet is open.
 */
type Picker = 'users' | 'categories' | 'modes' | 'statuses';

export function ExpenseForm({ id, detail }: Props) {
  const t = useText();
  const { goBack } = useLeave();
  // The function runs once per mount, so the starting values and the date limits stay the same
  // while the user types. `save` also needs the starting amount later.
  const [start] = useState(() => ({ values: expenseValues(detail.expense), earliest: getPastDate(365), today: new Date() }));
  const { control, formState, handleSubmit, register, setValue } = useForm({ defaultValues: start.values });
  // The names on the left match the list in `name` by position, so a field has to be added or
  // moved in both places.
  const [amount, spenderId, spenderRole, spenderName, categoryId, categoryName, paymentMode, status] = useWatch({
    control,
    name: ['amount', 'expenseById', 'expenseByType', 'expenseByName', 'expenseCategoryId', 'expenseCategoryName', 'paymentMode', 'status'],
  });
  const [opened, setOpened] = useState<Picker>();
  const close = () => setOpened(undefined);
  // Reading these from `formState` is also what subscribes the component to them. Without it, a
  // new error would not be drawn.
  const { errors, isSubmitted } = formState;

  // Writes a choice that may span several fields, such as the id and name of a category. Before
  // the first submit it does not validate, so no errors appear early. Afterwards each choice is
  // validated at once, which removes the error of a field that was just filled.
  function pick(picked: Partial<ExpenseValues>) {
    for (const [name, value] of Object.entries(picked))
      setValue(name as keyof ExpenseValues, value, { shouldValidate: isSubmitted, shouldDirty: true });
  }
  /** Registers a field whose value is chosen in a sheet, and returns its props. */
  const pickField = (picker: Picker, field: keyof ExpenseValues) => {
    // These fields have no input of their own, so they are registered here to get the `required`
    // rule. It happens during rendering, so the status field gets the rule only if it is shown.
    register(field, { validate: required });
    // The error belongs to the registered field, such as `expenseCategoryId`, although the text
    // shown comes from `expenseCategoryName`.
    return { required: true, error: errors[field]?.message, open: opened === picker, onPress: () => setOpened(picker) };
  };

  async function save(values: ExpenseValues) {
    // An update also gets the amount that the form started with, next to the new values. Changing
    // 500 to 700 sends 700 in `values` and 500 as the last argument.
    const { success, message } = await (id ? updateExpenseAction(id, values, start.values.amount) : createExpenseAction(values));
    const done = id ? t('message.recordUpdated') : 'Expense Created';
    showSnackbarMessage({ message: success ? done : message, isError: !success, delay: 200 });
    // A failure stays on the page and keeps the input for another try.
    if (success) goBack();
  }

  // The field for who spent the money is optional, as it does not go through `pickField`. The
  // status appears only when a milkman edits an existing expense, so a new one can't be given a
  // status here.
  return (
    <FormPage footer={<Button title={t('btn.save')} onPress={handleSubmit(save)} />}>
      <FormDate
        control={control}
        name="date"
        label={t('v2.expenseManager.label.date')}
        required
        rules={[required]}
        min={start.earliest}
        max={start.today}
      />
      <RenderFormInputField
        control={control}
        name="amount"
        label={t('v2.expenseManager.label.amount')}
        placeholder={t('v2.expenseManager.label.amount')}
        required
        rules={[required, currencyNumber, upToSevenFigures]}
        inputMode="decimal"
        maxLength={10}
        style={[styles.money, amount !== '' && styles.typed]}
      />
      <PickField
        label={t('v2.expenseManager.label.expenseBy')}
        placeholder={t('v2.expenseManager.message.whoSpentThis')}
        text={spenderName}
        open={opened === 'users'}
        onPress={() => setOpened('users')}
      />
      <PickField label={t('v2.expenseManager.label.category')} text={categoryName} {...pickField('categories', 'expenseCategoryId')} />
      <PickField label={t('v2.expenseManager.label.paymentMode')} text={paymentMode} {...pickField('modes', 'paymentMode')} />
      {id !== undefined && Permission.isMilkman() && (
        <PickField label={t('v2.expenseManager.label.status')} text={statusText(status)} {...pickField('statuses', 'status')} />
      )}
      <RenderFormInputField
        control={control}
        name="remark"
        label={t('v2.expenseManager.label.remark')}
        placeholder={t('v2.expenseManager.message.enterYourNote')}
        rules={[notTooLong]}
        maxLength={MAX_REMARK}
        multiline
      />

      <OptionsSheet
        visible={opened === 'users'}
        onClose={close}
        title={t('v2.expenseManager.label.selectUser')}
        options={detail.users.map((user) => ({
          title: user.name,
          subtitle: roleText(user.role),
          chosen: user.id === spenderId && user.role === spenderRole,
          // The role is stored with the id, because the option is marked as chosen only if both
          // match.
          onPress: () => pick({ expenseById: user.id, expenseByName: user.name, expenseByType: user.role }),
        }))}
      />
      <CategoryWindow
        visible={opened === 'categories'}
        onClose={close}
        value={categoryId}
        onPick={(category) => pick({ expenseCategoryId: category.id, expenseCategoryName: category.name })}
      />
      <OptionsSheet
        visible={opened === 'modes'}
        onClose={close}
        title={t('v2.expenseManager.label.modeOfPayment')}
        options={detail.payment_modes.map((mode) => ({
          title: paymentModeText(mode),
          chosen: mode === paymentMode,
          // Stores the mode as the server listed it; `paymentModeText` is just for the title of
          // the option.
          onPress: () => pick({ paymentMode: mode }),
        }))}
      />
      <OptionsSheet
        visible={opened === 'statuses'}
        onClose={close}
        title={t('v2.expenseManager.label.status')}
        options={detail.statuses.map((value) => ({
          title: statusText(value),
          chosen: value === status,
          onPress: () => pick({ status: value }),
        }))}
      />
    </FormPage>
  );
}

/**
 * Shared by the rule and by the field's `maxLength`, so that the two limits can't differ.
 */
const MAX_REMARK = 255;
const notTooLong = maxLength(MAX_REMARK);
/**
 * The field's limit of ten characters is not enough by itself: `1234567890` fits in it, and this
 * rule rejects it. `9999999` is the highest amount that passes.
 */
const upToSevenFigures = maxValue(9_999_999);

/**
 * `typed` is added once the amount is not empty, so the placeholder keeps the normal size. Its
 * digits have equal widths, which keeps the number steady during typing.
 */
const styles = StyleSheet.create({
  money: { minHeight: size.main },
  // Large, since a wrong amount costs money.
  typed: { fontSize: 26, fontWeight: '700', color: color.ink, fontVariant: ['tabular-nums'] },
});
