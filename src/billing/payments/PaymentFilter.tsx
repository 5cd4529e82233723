/*
 * Edits a draft of the filter, so the list is unaffected until the user applies it. Each field
 * changes just its own key of the draft. Resetting skips the draft and applies this month's dates
 * alone, which also drops the customer, the delivery person and the payment mode.
 */
import { Choices } from '../../components/form/Choices';
import { DateRangeFields } from '../../components/form/DateRangeFields';
import { FilterSheet } from '../../components/form/FilterSheet';
import { quickDateRange } from '../../components/form/quickDates';
import { useDraft } from '../../components/form/useDraft';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import type { Choice } from '../../components/window/PickerDialog';
import { useText } from '../../core/i18n';
import { Permission } from '../../core/Permission';
import { CustomerSelect } from '../../customers/CustomerSelect';
import { DeliveryPersonSelect } from '../../staff/DeliveryPersonSelect';
import type { ReceivedPaymentsFilter } from './payment';
import type { useCustomerChoices } from './useCustomerChoices';

type Props = {
  visible: boolean;
  onClose: () => void;
  filter: ReceivedPaymentsFilter;
  /**
   * Receives a complete filter that replaces the current one, not a set of changes.
   */
  onApply: (filter: ReceivedPaymentsFilter) => void;
  /**
   * Brings its loading state along with the options. Until that is ready, a loader or a retry
   * appears below the fields, which stay visible.
   */
  customers: ReturnType<typeof useCustomerChoices>;
  /**
   * Used as given, so an entry for "none" has to be in it already.
   */
  persons: Choice<number | null>[];
};

/** The filter of the newer list of payments. */
export function PaymentFilter({ visible, onClose, filter, onApply, customers, persons }: Props) {
  const t = useText();
  const [draft, change] = useDraft(filter);
  // Applying copies the draft into a new object, so a caller that compares filters by reference
  // sees a change even when no field was edited.
  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      onReset={() => onApply(quickDateRange('thisMonth'))}
      onApply={() => onApply({ ...draft })}
      height={0.7}
    >
      <DateRangeFields value={draft} onChange={change} hasMenu={false} />
      <CustomerSelect data={customers.choices} value={draft.customerId} onChange={(customerId) => change({ customerId })} />
      {Permission.isMilkman() && (
        <DeliveryPersonSelect data={persons} value={draft.deliveryBoyId} onChange={(deliveryBoyId) => change({ deliveryBoyId })} />
      )}
      <Choices
        hasCaption
        label={t('v2.expenseManager.label.paymentMode')}
        data={[
          { id: 'cash' as const, name: t('v2.expenseManager.paymantMode.cash') },
          { id: 'online' as const, name: t('v2.expenseManager.paymantMode.online') },
          { id: 'cheque' as const, name: t('v2.expenseManager.paymantMode.cheque') },
          { id: 'payment_gateway' as const, name: t('v2.expenseManager.paymantMode.paymentGateway') },
        ]}
        value={draft.payMode}
        onChange={(payMode) => change({ payMode })}
      />
      {customers.load.status !== 'ready' && <LoadingOrFailed {...customers.load} />}
    </FilterSheet>
  );
}
