/*
 * Shows the details of one expense and, where the user may change it, the buttons to delete or
 * edit it. The values come from the `expense` prop, and nothing is loaded here. Deleting asks for
 * confirmation, sends the request and reports the result. Editing hands just the id to the form
 * page, which loads the expense itself.
 */
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { SheetButtons } from '../components/ButtonRow';
import { DetailRow } from '../components/DetailRow';
import { Sheet } from '../components/window/Sheet';
import { useText } from '../core/i18n';
import { dateHFormat, dateTimeFormat } from '../core/Lib/dates';
import { money } from '../core/Lib/numbers';
import { startCase } from '../core/Lib/values';
import { askToDelete, showSnackbarMessage } from '../core/messages';
import { navigate } from '../core/navigation';
import { Permission } from '../core/Permission';
import type { Expense } from '../core/slices/expensesReducer';
import { color, space } from '../core/theme';
import { statusColors, statusText } from './expense';
import { deleteExpenseAction } from './expenseActions';

type Props = {
  expense: Expense;
  visible: boolean;
  onClose: () => void;
};

/** An expense, as it was when its row was pressed. */
export function ExpenseDetailWindow({ expense, visible, onClose }: Props) {
  const t = useText();
  const { id, expense_category_name, amount, status, remark } = expense;

  async function remove() {
    // The window stays open while the request runs, because closing depends on its result.
    const { success, message, mayHaveArrived } = await deleteExpenseAction(expense);
    showSnackbarMessage({ message: success ? t('message.deleted') : message, isError: !success, delay: 200 });
    // Also closes after a failure if the request may have reached the server, as the expense may
    // be deleted by then. After any other failure the user can try again from here.
    if (success || mayHaveArrived) onClose();
  }
  // The question identifies the expense by its category and amount.
  const askFirst = () => askToDelete({ whom: `${expense_category_name}, ${money(amount)}`, onYes: remove });
  function edit() {
    // Closes before the form page opens, so this window, with its older values, is not waiting
    // when the user comes back.
    onClose();
    navigate('addEditExpense', { id });
  }

  // The footer is `false` for a user who is not a milkman once the status is no longer `pending`,
  // which leaves out both buttons. A remark that is missing or blank is left out too.
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      hasCross
      height={0.7}
      title={t('v2.expenseManager.label.expenseDetails')}
      footer={
        // Delivery persons can't change an expense that the owner has approved or rejected.
        (Permission.isMilkman() || status === 'pending') && (
          <SheetButtons>
            <Button look="danger" title={t('btn.delete')} onPress={askFirst} />
            <Button title={t('btn.edit')} onPress={edit} />
          </SheetButtons>
        )
      }
    >
      <DetailRow label={t('v2.expenseManager.label.amount')} value={money(amount)} tint={color.danger} />
      <DetailRow label={t('v2.expenseManager.label.status')} value={statusText(status)} dot={statusColors[status]} />
      <DetailRow label={t('v2.expenseManager.label.date')} value={dateHFormat(expense.date)} />
      <DetailRow label={t('v2.expenseManager.label.createdOn')} value={dateTimeFormat(expense.created_at)} />
      <DetailRow label={t('v2.expenseManager.label.createdBy')} value={expense.created_by} />
      <DetailRow label={t('v2.expenseManager.label.expenseBy')} value={expense.expense_by_name ?? ''} />
      <DetailRow label={t('v2.expenseManager.label.paymentMode')} value={startCase(expense.pay_mode)} />
      {remark?.trim() && (
        <AppText tone="inkSoft" style={{ paddingTop: space.s }}>
          {remark}
        </AppText>
      )}
    </Sheet>
  );
}
