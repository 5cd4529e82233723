/*
 * Holds the name and the salary choice of a category, and either creates or updates it, depending
 * on whether `category` is given. `handleSubmit` checks the name before it calls `create` or
 * `update`. The two treat a failure differently: `create` keeps the sheet open for another try,
 * while `update` closes it whatever the result.
 */
import { useForm, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { FormSheet } from '../components/form/FormSheet';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { Toggle } from '../components/form/Toggle';
import { maxLength, required } from '../components/form/validators';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import type { ExpenseCategory } from '../core/slices/expCategoryReducer';
import { size, space } from '../core/theme';
import { type CategoryValues, createExpenseCategoryAction, updateExpenseCategoryAction } from './expenseCategoryActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The category to edit. Without one, the form creates a category. */
  category?: ExpenseCategory;
  /** Called after each attempt to edit the category, even a failed one. */
  onUpdated?: () => void;
};

/** The form for a category: its name, and whether it is for salaries. Unsaved input is kept for the next opening. */
export function CategoryForm({ visible, onClose, category, onUpdated }: Props) {
  const t = useText();
  // The defaults are taken on the first render. Another `category` passed later would not change
  // the fields, so a different category needs a new instance of the form.
  const { control, handleSubmit, reset, setValue } = useForm<CategoryValues>({
    defaultValues: { name: category?.name ?? '', isSalary: category?.is_salary ?? false },
  });
  // Watching the value draws the toggle and its label again after `flip`, which changes the form
  // and no state of this component.
  const isSalary = useWatch({ control, name: 'isSalary' });
  const salaryLabel = `${t('v2.expenseManager.label.isSalaryCategory')} (${t(isSalary ? 'btn.yes' : 'btn.no')})`;
  // The row and the toggle share this handler, so a press on either one switches the value, for
  // example from `false` to `true`.
  const flip = () => setValue('isSalary', !isSalary);

  async function create(values: CategoryValues) {
    const { success, message } = await createExpenseCategoryAction(values);
    if (!success) return showSnackbarMessage({ message, isError: true, delay: 200 });
    // Clears the form only after a success. In this branch there is no `category`, so the next
    // opening starts with an empty name and the salary choice off.
    reset();
    showSnackbarMessage({ message: t('message.expenseCategoryCreated') });
    onClose();
  }
  async function update({ id }: ExpenseCategory, values: CategoryValues) {
    const { success, message } = await updateExpenseCategoryAction(id, values);
    // The form closes first, then the parent is told, and the message follows with a delay. This
    // order is the same for success and failure.
    onClose();
    onUpdated?.();
    showSnackbarMessage({ message: success ? t('message.expenseCategoryUpdate') : message, isError: !success, delay: 200 });
  }

  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      height={0.5}
      closeOnPull
      title={t(category ? 'label.editCategory' : 'v2.expenseManager.label.addACategory')}
      submitTitle={t(category ? 'btn.update' : 'btn.save')}
      closeTitle={t('btn.close')}
      onSubmit={handleSubmit((values) => (category ? update(category, values) : create(values)))}
    >
      <RenderFormInputField
        control={control}
        name="name"
        label={t('v2.expenseManager.label.categoryName')}
        placeholder={t('v2.expenseManager.label.categoryName')}
        required
        rules={[required, upTo50]}
      />
      <Press repeats accessibilityRole="none" onPress={flip} style={styles.salary}>
        <AppText style={styles.fill}>{salaryLabel}</AppText>
        <View>
          <Toggle label={salaryLabel} value={isSalary} onChange={flip} />
        </View>
      </Press>
    </FormSheet>
  );
}

/**
 * The name field has no `maxLength`, so a longer name can be typed, and this rule is what stops it
 * on submit.
 */
const upTo50 = maxLength(50);

const styles = StyleSheet.create({
  salary: { minHeight: size.touch, marginTop: space.m, flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1 },
});
