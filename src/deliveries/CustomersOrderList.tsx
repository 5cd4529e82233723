/*
 * Connects the customers in the store with the cards, forms and dialogs of a round. The rows and
 * their ticks live in the store, while the search, the filter and the open windows are local
 * state. Cards report back through callbacks, which change a tick or open a form for their row.
 * The ticked rows then go to the timer dialog as customer ids.
 */
import { useCallback, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { ReceivePaymentModal } from '../billing/ReceivePaymentModal';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import type { LoadedList } from '../components/list/useList';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import type { DeliveryRound } from '../core/routes';
import type { DeliveryListRow } from '../core/slices/customersAndOrder';
import { dispatch, useAppSelector } from '../core/store';
import { DeliveryCard } from './DeliveryCard';
import { DeliveryFilterSheet } from './DeliveryFilterSheet';
import { type DeliveryStatus, filterRecords, isSelectable, MAX_SELECTED } from './deliveryRow';
import { FloatingButton } from './FloatingButton';
import { ManualEntryModal } from './ManualEntryModal';
import { TimerDialog } from './TimerDialog';
import { TopFieldCard } from './TopFieldCard';

/**
 * `list` serves for loading and refreshing; the rows themselves are read from the store.
 */
type Props = { round: DeliveryRound; list: LoadedList; onAllDelivered: () => void };

/** The customers of a round, with the search, the filter, and the selection for a joint delivery. */
export function CustomersOrderList({ round, list, onAllDelivered }: Props) {
  const t = useText();
  const rows = useAppSelector((state) => state.customersAndOrder.customersAndOrder);
  const [search, setSearch] = useState('');
  const [status, setStatus] = useState<DeliveryStatus>();
  const [isFiltering, setFiltering] = useState(false);
  const [isDelivering, setDelivering] = useState(false);
  // The forms are outside the cards, since the list reuses a card for another customer once it has scrolled away.
  const entry = useOpening<DeliveryListRow>();
  const payment = useOpening<DeliveryListRow>();
  const shown = useMemo(() => filterRecords(rows, status, search), [rows, status, search]);
  // Taken from all rows, not just those shown. A customer who was ticked before a new search stays
  // selected and is delivered with the others.
  const selected = useMemo(() => rows.filter((row) => row.isChecked), [rows]);

  // Holds the latest count for `select`, which is created only once so that the cards keep getting
  // the same function. If it read `selected` directly, it would see the count of the first render
  // for good, and the limit would fail.
  const count = useRef(0);
  count.current = selected.length;
  const select = useCallback((row: DeliveryListRow) => {
    if (!isSelectable(row)) return;
    // The limit stops only new ticks. When it is reached, a ticked row still gets through and can
    // be unticked.
    if (!row.isChecked && count.current >= MAX_SELECTED)
      return showSnackbarMessage({ message: `Maximum ${MAX_SELECTED} Customer can select`, isError: true });
    dispatch({ type: 'HANDLE_CHECKBOX_SELECTION', customerId: row.id });
  }, []);

  function selectAll(isCheckedSelectAll: boolean) {
    // Takes the first selectable rows among those shown, so the search and the filter decide who
    // is included. When the user clears the selection, the action carries no ids.
    const found = isCheckedSelectAll ? shown.filter(isSelectable).slice(0, MAX_SELECTED) : [];
    // Also appears when exactly the maximum was found, since the cut list no longer tells whether
    // there were more.
    if (found.length === MAX_SELECTED) showSnackbarMessage({ message: `Maximum ${MAX_SELECTED} Customers Selected`, isInfinite: true });
    dispatch({ type: 'HANDLE_SELECT_ALL_FOR_DELIVERY', customerIds: found.map(({ id }) => id), isCheckedSelectAll });
  }

  // The filter count goes from 0 to 2, one each for the search and the status, and a search of
  // mere spaces does not count. The payment form gets an amount only if something is due: 250 is
  // passed on, 0 or -50 is not. The timer dialog is mounted only while it is open, so each
  // delivery starts with fresh state.
  return (
    <View style={{ flex: 1 }}>
      <TopFieldCard
        selectedCustomerCount={selected.length}
        onSearch={setSearch}
        onFilter={() => setFiltering(true)}
        filterCount={Number(search.trim() !== '') + Number(status !== undefined)}
        onSelectAll={selectAll}
        onDeliver={() => setDelivering(true)}
      />
      <List
        list={list}
        data={shown}
        search={`${status} ${search}`}
        keyExtractor={({ id }) => String(id)}
        renderItem={(row) => <DeliveryCard row={row} round={round} onSelect={select} onEntry={entry.open} onPay={payment.open} />}
        empty={<NoData image="CustomersImg" text={t('message.cusNotFound')} />}
        end={<EndOfList />}
        hasFab
      />
      <FloatingButton round={round} />
      <DeliveryFilterSheet visible={isFiltering} onClose={() => setFiltering(false)} onApply={setStatus} />
      {entry.render((window, row) => (
        <ManualEntryModal {...window} opened={row} round={round} />
      ))}
      {payment.render((window, { id, name, mobile_no, total_due }) => (
        <ReceivePaymentModal
          {...window}
          customerId={id}
          customerName={name}
          mobileNo={mobile_no}
          amount={total_due > 0 ? total_due : undefined}
        />
      ))}
      {isDelivering && (
        <TimerDialog
          round={round}
          customerIds={selected.map(({ id }) => id)}
          reload={list.refresh}
          onClose={() => setDelivering(false)}
          onDelivered={onAllDelivered}
        />
      )}
    </View>
  );
}
