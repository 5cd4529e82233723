/*
 * Shows uploaded receipts in a list, with a search bar that opens a sheet for filtering by dates,
 * customer and status. Two copies of the filter exist: ReceiptList loads by `filter`, while the
 * fields in the sheet edit `draft`. Pressing apply copies the draft into a new filter object, and
 * that new object makes the list reload. Loading, approving and rejecting happen in ReceiptList
 * and useReceipts, so this screen holds only the filter state.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Choices } from '../../components/form/Choices';
import { DateRangeFields } from '../../components/form/DateRangeFields';
import { FilterSheet } from '../../components/form/FilterSheet';
import { useDraft } from '../../components/form/useDraft';
import { NoData } from '../../components/list/NoData';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { SearchBar } from '../../components/list/SearchBar';
import { useText } from '../../core/i18n';
import { startCase } from '../../core/Lib/values';
import type { ScreenProps } from '../../core/routes';
import { CustomerSelect } from '../../customers/CustomerSelect';
import { describeFilter } from '../payments/payment';
import { nameOf, useCustomerChoices } from '../payments/useCustomerChoices';
import { ReceiptList } from './ReceiptList';
import { receiptsSince } from './useReceipts';

/**
 * Each id is both the value sent as the status filter and the end of a text key, such as
 * `btn.approved`, so a new id also needs a text.
 */
const statuses = ['under_review', 'approved', 'rejected'] as const;

/** The receipts that customers have uploaded as proof of payment. It starts with those of today. */
export default function PaymentReceipt({ route }: ScreenProps<'v2PaymentReceipt'>) {
  const t = useText();
  // The function runs on the first render only, so a later change of the route's startDate leaves
  // the filter alone. A reset doesn't return to that date either: it calls receiptsSince without
  // one, which gives today.
  const [filter, setFilter] = useState(() => receiptsSince(route.params?.startDate));
  const [draft, change] = useDraft(filter);
  const [isFiltering, setFiltering] = useState(false);
  const customers = useCustomerChoices();
  const { customerId, status } = filter;

  // The filter count starts at 1 because a date range is always set. A customer and the status
  // `approved` make it 3; a null customer or an empty status adds nothing.
  return (
    <View style={{ flex: 1 }}>
      <SearchBar
        placeholder={describeFilter(filter, nameOf(customers.choices, customerId), status && startCase(status))}
        onPressFilter={() => setFiltering(true)}
        filterCount={1 + [customerId, status].filter(Boolean).length}
      />
      <ReceiptList filter={filter} goesBack empty={<NoData text={t('message.noContent')} />} approvedTone="brand" />
      <FilterSheet
        visible={isFiltering}
        onClose={() => setFiltering(false)}
        onReset={() => setFilter(receiptsSince())}
        onApply={() => setFilter({ ...draft })}
      >
        <DateRangeFields value={draft} onChange={change} hasMenu={false} />
        <CustomerSelect data={customers.choices} value={draft.customerId} onChange={(customerId) => change({ customerId })} />
        <Choices
          hasCaption
          label="Status"
          data={statuses.map((id) => ({ id, name: t(`btn.${id}`) }))}
          value={draft.status}
          onChange={(status) => change({ status })}
        />
        {customers.load.status !== 'ready' && <LoadingOrFailed {...customers.load} />}
      </FilterSheet>
    </View>
  );
}
