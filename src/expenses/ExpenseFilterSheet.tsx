/*
 * Collects the choices for the expense list in a draft, and passes them to the parent when they
 * are applied. The fields change the draft, never `filter` itself. Payment modes and statuses are
 * chosen directly in the sheet, while users and categories open sheets of their own. The choices
 * come from one load, whose state is shared by the main sheet and both option sheets.
 */
import { useState } from 'react';
import { Button } from '../components/Button';
import { SheetButtons } from '../components/ButtonRow';
import { Choices } from '../components/form/Choices';
import { DateRangeFields } from '../components/form/DateRangeFields';
import { PickField } from '../components/form/Field';
import { useDraft } from '../components/form/useDraft';
import { LoadingOrFailed } from '../components/list/NotLoaded';
import { useLoadedData } from '../components/list/useLoad';
import { CancelButton } from '../components/window/CancelButton';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { Sheet } from '../components/window/Sheet';
import { useWasOpened } from '../components/window/useWasOpened';
import { getExpenseFilter } from '../core/filterActions';
import { useText } from '../core/i18n';
import type { ExpenseCategory } from '../core/slices/expCategoryReducer';
import { type ExpenseFilter, paymentModeText, roleText, type Spender, statusText } from './expense';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The filter that the list currently uses. */
  filter: ExpenseFilter;
  /**
   * What a reset applies. It goes straight to `onApply`, without passing through the draft.
   */
  defaults: ExpenseFilter;
  /**
   * Receives a new object each time, from a reset as well as from the apply button.
   */
  onApply: (filter: ExpenseFilter) => void;
};

/**
 * Used until the choices have loaded, so that the code below can go through the lists without
 * checking for missing data.
 */
const nothing = {
  users: [] as Spender[],
  expense_categories: [] as Pick<ExpenseCategory, 'id' | 'name'>[],
  payment_modes: [] as string[],
  statuses: [] as string[],
};

/**
 * The filters of the expense list. Choices that were not applied are kept for the next opening. Unlike a `FilterSheet`, it stays open after a
 * reset, and the dates can be changed while the choices load.
 */
export function ExpenseFilterSheet({ visible, onClose, filter, defaults, onApply }: Props) {
  const t = useText();
  // `change` takes just the fields that differ, and `undefined` as a value clears a field.
  const [draft, change] = useDraft(filter);
  // One value instead of two flags, so the two option sheets can't be open together. Undefined
  // means that both are closed.
  const [opened, setOpened] = useState<'users' | 'categories'>();
  const close = () => setOpened(undefined);
  // The load depends on whether the sheet was ever opened, rather than starting with the screen.
  // `load` also says which part to draw: the choices when it is `ready`, otherwise the loading or
  // failure view.
  const { data = nothing, load } = useLoadedData(getExpenseFilter, useWasOpened(visible));
  const { users, expense_categories, payment_modes, statuses } = data;

  function apply() {
    // The copy gives the parent a new reference even if no field was changed.
    onApply({ ...draft });
    onClose();
  }

  // The apply button is disabled while loading but not after a failed load, so the dates can still
  // be applied then. In both `Choices`, pressing the chosen value again clears it: with
  // `paymentMode` at `cash`, choosing `cash` sets it to `undefined`.
  return (
    <>
      <Sheet
        visible={visible}
        onClose={onClose}
        height={0.7}
        title={t('v2.filters.label.filters')}
        action={{ text: t('v2.filters.btn.reset'), onPress: () => onApply({ ...defaults }) }}
        footer={
          <SheetButtons>
            <CancelButton title={t('v2.filters.btn.close')} onPress={onClose} />
            <Button title={t('v2.filters.btn.applyFilter')} disabled={load.status === 'loading'} onPress={apply} />
          </SheetButtons>
        }
      >
        <DateRangeFields value={draft} onChange={change} />
        <PickField
          label={t('v2.filters.label.selectExpenseBy')}
          text={draft.expenseByName}
          open={opened === 'users'}
          onPress={() => setOpened('users')}
        />
        <PickField
          label={t('v2.expenseManager.label.selectCategory')}
          text={draft.expenseCategoryName}
          open={opened === 'categories'}
          onPress={() => setOpened('categories')}
        />
        {load.status === 'ready' ? (
          <>
            <Choices
              hasCaption
              label={t('v2.expenseManager.label.modeOfPayment')}
              data={payment_modes.map((id) => ({ id, name: paymentModeText(id) }))}
              value={draft.paymentMode}
              onChange={(mode) => change({ paymentMode: mode === draft.paymentMode ? undefined : mode })}
            />
            <Choices
              hasCaption
              label={t('v2.expenseManager.label.status')}
              data={statuses.map((id) => ({ id, name: statusText(id) }))}
              value={draft.status}
              onChange={(status) => change({ status: status === draft.status ? undefined : status })}
            />
          </>
        ) : (
          <LoadingOrFailed {...load} />
        )}
      </Sheet>
      <OptionsSheet
        visible={opened === 'users'}
        onClose={close}
        height={0.7}
        title={t('v2.expenseManager.label.selectExpenseBy')}
        load={load}
        options={users.map(({ id, name, role }) => ({
          title: name,
          subtitle: roleText(role),
          chosen: id === draft.expenseById && role === draft.expenseByType,
          // The three fields belong together. A user is recognised by id and role, so id 5 in one
          // role is not marked when id 5 in another role was chosen. The name is kept for the
          // field in the main sheet.
          onPress: () => change({ expenseById: id, expenseByName: name, expenseByType: role }),
        }))}
      />
      <OptionsSheet
        visible={opened === 'categories'}
        onClose={close}
        height={0.7}
        title={t('v2.expenseManager.label.selectCategory')}
        load={load}
        options={expense_categories.map(({ id, name }) => ({
          title: name,
          chosen: id === draft.expenseCategoryId,
          // Sets the name along with the id; otherwise the field would go on showing the previous
          // category.
          onPress: () => change({ expenseCategoryId: id, expenseCategoryName: name }),
        }))}
      />
    </>
  );
}
