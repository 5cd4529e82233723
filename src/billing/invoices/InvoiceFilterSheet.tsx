/*
 * Lets the user narrow the invoice list by due amount, dates, sales group, customer, delivery
 * person and status. Each field changes a draft, and `onApply` hands the draft to the caller when
 * the user applies it. A reset skips the draft and applies the defaults directly. The lists to
 * choose from come from `choices`, and while they are loading or have failed, a notice below the
 * fields says so.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Choices } from '../../components/form/Choices';
import { DateRangeFields } from '../../components/form/DateRangeFields';
import { FilterSheet } from '../../components/form/FilterSheet';
import { Select } from '../../components/form/Select';
import { Slider } from '../../components/form/Slider';
import { useDraft } from '../../components/form/useDraft';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { useText } from '../../core/i18n';
import { Permission } from '../../core/Permission';
import { CustomerSelect } from '../../customers/CustomerSelect';
import { DeliveryPersonSelect } from '../../staff/DeliveryPersonSelect';
import type { InvoiceFilter, InvoiceStatus } from './invoice';
import type { FilterChoices } from './useFilterChoices';

type Props = {
  visible: boolean;
  onClose: () => void;
  /**
   * The filter in force, from which the draft is made.
   */
  filter: InvoiceFilter;
  /** The filter after a reset. */
  defaults: InvoiceFilter;
  /**
   * Gets a new object from both apply and reset, so a caller that keeps the filter in React state
   * renders again even when the values are the same.
   */
  onApply: (filter: InvoiceFilter) => void;
  /**
   * Also gives the slider its upper end. With a `maxUnpaid` of 0, the slider is left out, since it
   * would have no range.
   */
  choices: FilterChoices;
};

/** The filter of the invoice list. */
export function InvoiceFilterSheet({ visible, onClose, filter, defaults, onApply, choices }: Props) {
  // The field for the delivery person appears just for users for whom `Permission.isMilkman()`
  // holds.
  const t = useText();
  // `change` takes just the fields that differ, so one control leaves the others' values alone.
  // The date fields pick out their two dates for the same reason.
  const [draft, change] = useDraft(filter);
  // Pressing the chosen status again clears it: with 'paid' in the draft, another press on 'paid'
  // gives undefined, while a press on 'unpaid' switches to that. This is the way to drop the
  // status without resetting the whole filter.
  const statuses: { id: InvoiceStatus; name: string }[] = [
    { id: 'paid', name: t('payment.paid') },
    { id: 'unpaid', name: t('payment.unpaid') },
    { id: 'partial', name: t('payment.partialPaid') },
  ];
  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      onReset={() => onApply({ ...defaults })}
      onApply={() => onApply({ ...draft })}
      height={0.8}
    >
      <View style={styles.line}>
        <AppText kind="strong" style={styles.fill}>
          {t('payment.dueAmount')}
        </AppText>
        <AppText kind="strong">{`0 - ${draft.maxDueAmount}`}</AppText>
      </View>
      {choices.maxUnpaid > 0 && (
        <Slider
          label={t('payment.dueAmount')}
          max={choices.maxUnpaid}
          value={draft.maxDueAmount}
          onChange={(maxDueAmount) => change({ maxDueAmount })}
        />
      )}
      <DateRangeFields value={draft} onChange={({ startDate, endDate }) => change({ startDate, endDate })} allDates />
      <Select
        label={t('label.selectSalesGroup')}
        placeholder={t('label.selectSalesGroup')}
        title={t('label.filterBySG')}
        data={choices.groups}
        value={draft.salesGroupId}
        onChange={(salesGroupId) => change({ salesGroupId })}
        search
      />
      <CustomerSelect data={choices.customers} value={draft.customerId} onChange={(customerId) => change({ customerId })} />
      {Permission.isMilkman() && (
        <DeliveryPersonSelect data={choices.persons} value={draft.deliveryBoyId} onChange={(deliveryBoyId) => change({ deliveryBoyId })} />
      )}
      <Choices
        hasCaption
        label={t('label.invoiceStatus')}
        data={statuses}
        value={draft.invoiceStatus}
        onChange={(status) => change({ invoiceStatus: status === draft.invoiceStatus ? undefined : status })}
      />
      {choices.load.status !== 'ready' && <LoadingOrFailed {...choices.load} />}
    </FilterSheet>
  );
}

/**
 * `fill` lets the caption take the free width, which pushes the range of the due amount to the end
 * of the line.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  fill: { flex: 1 },
});
