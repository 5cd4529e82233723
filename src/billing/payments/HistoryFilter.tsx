/*
 * Draws the filter fields without keeping any filter state: the caller owns both `value` and
 * `remark`. Each field reports a complete filter, made by copying `value` and replacing its own
 * keys, so the caller has to pass the new one back before the next change, or that change would
 * start from the old filter.
 */
import { StyleSheet, View } from 'react-native';
import { Field } from '../../components/form/Field';
import { FilterPanel } from '../../components/form/FilterPanel';
import type { DateRange } from '../../components/form/quickDates';
import { Select } from '../../components/form/Select';
import { useText } from '../../core/i18n';
import { Permission } from '../../core/Permission';
import { space } from '../../core/theme';
import { CustomerSelect } from '../../customers/CustomerSelect';
import { useActiveCustomers } from '../../customers/useActiveCustomers';
import { DeliveryPersonSelect } from '../../staff/DeliveryPersonSelect';
import { useDeliveryPersons } from '../../staff/useDeliveryPersons';

export type HistoryFilterValue = DateRange & {
  /**
   * Null is the id of the "all customers" entry that heads the list.
   */
  customerId?: number | null;
  deliveryBoyId?: number | null;
  /**
   * Unlike the ids above, "no restriction" is a value of its own here, 'all', and the field is
   * required.
   */
  payMode: (typeof payModes)[number];
};

type Props = {
  value: HistoryFilterValue;
  /** Called with every change, since there is no button to apply the filter. */
  onChange: (value: HistoryFilterValue) => void;
  /**
   * Separate from `value`, so typing a remark leaves the filter object untouched.
   */
  remark: string;
  onRemark: (remark: string) => void;
};

/**
 * The picker shows the modes in this order. Each id also completes a translation key, as 'cash'
 * does in `paymentMode.cash`, so a new mode needs a text too.
 */
const payModes = ['cash', 'online', 'cheque', 'all'] as const;

/** The filter above the older list of payments. */
export function HistoryFilter({ value, onChange, remark, onRemark }: Props) {
  const t = useText();
  // Without this permission the person field is left out and the payment mode fills its row, but a
  // `deliveryBoyId` already in `value` is still passed along.
  const isOwner = Permission.isMilkman();
  const customers = useActiveCustomers();
  const persons = useDeliveryPersons();

  return (
    <FilterPanel dates={value} onDates={(dates) => onChange({ ...value, ...dates })}>
      <View style={styles.row}>
        <CustomerSelect
          data={[{ id: null, name: t('placeholder.allCustomers') }, ...customers]}
          value={value.customerId}
          onChange={(customerId) => onChange({ ...value, customerId })}
          boxStyle={styles.half}
        />
        <Field label={t('label.searchByRemark')} value={remark} onChangeText={onRemark} boxStyle={styles.half} />
      </View>
      <View style={styles.row}>
        {isOwner && (
          <DeliveryPersonSelect
            data={[{ id: null, name: t('placeholder.none') }, ...persons]}
            value={value.deliveryBoyId}
            onChange={(deliveryBoyId) => onChange({ ...value, deliveryBoyId })}
            boxStyle={styles.half}
          />
        )}
        <Select
          label={t('v2.expenseManager.label.paymentMode')}
          data={payModes.map((id) => ({ id, name: t(`paymentMode.${id}`) }))}
          value={value.payMode}
          onChange={(payMode) => onChange({ ...value, payMode })}
          boxStyle={styles.half}
        />
      </View>
    </FilterPanel>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: space.xs }, half: { flex: 1 } });
