/*
 * Edits a history filter that its parent owns: no copy is kept here, and every field reports a
 * whole new filter through onChange. The parent must pass that back as value, or the fields would
 * go on showing the old choice.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { FilterPanel } from '../../components/form/FilterPanel';
import { useText } from '../../core/i18n';
import { showToast } from '../../core/messages';
import { Permission } from '../../core/Permission';
import { space } from '../../core/theme';
import { CustomerSelect } from '../../customers/CustomerSelect';
import { useActiveCustomers } from '../../customers/useActiveCustomers';
import { DeliveryPersonSelect } from '../../staff/DeliveryPersonSelect';
import { useDeliveryPersons } from '../../staff/useDeliveryPersons';
import { type HistoryFilter, nextOf } from './history';

type Props = {
  value: HistoryFilter;
  /** Called with every change, since there is no button to apply the filter. */
  onChange: (value: HistoryFilter) => void;
  /** Shows a button to go on to the next customer. */
  hasNext?: boolean;
};

/** The filter above the older reports: dates, customer and delivery person. */
export function SearchFilter({ value, onChange, hasNext = false }: Props) {
  const t = useText();
  // Only an owner gets the delivery person field; for others, deliveryBoyId stays as the parent
  // set it.
  const isOwner = Permission.isMilkman();
  const customers = useActiveCustomers();
  const persons = useDeliveryPersons();

  // With customers 7, 3 and 5, the step from 7 leads to 3. After 5 there is none, so the filter
  // stays and a message appears. An id that isn't among the active customers leads to the first
  // one.
  function selectNext(customerId: number) {
    const next = nextOf(customers, customerId);
    if (next) onChange({ ...value, customerId: next.id });
    else showToast('Last customer in the list');
  }

  // Each handler spreads the old value first, so the other fields survive a change. The next
  // button needs a numeric customer id, so it is hidden for null (all customers) and for
  // undefined. That type check doesn't reach into the onPress function, hence the Number call
  // there.
  return (
    <FilterPanel dates={value} onDates={(range) => onChange({ ...value, ...range })}>
      <View style={styles.row}>
        <CustomerSelect
          data={[{ id: null, name: t('placeholder.allCustomers') }, ...customers]}
          value={value.customerId}
          onChange={(customerId) => onChange({ ...value, customerId })}
          boxStyle={styles.half}
        />
        {isOwner && (
          <DeliveryPersonSelect
            data={[{ id: null, name: t('placeholder.none') }, ...persons]}
            value={value.deliveryBoyId}
            onChange={(deliveryBoyId) => onChange({ ...value, deliveryBoyId })}
            boxStyle={styles.half}
          />
        )}
      </View>
      {hasNext && typeof value.customerId === 'number' && (
        <Button
          small
          repeats
          look="outline"
          title={t('btn.nextStepReg')}
          icon={{ name: 'arrow-forward' }}
          onPress={() => selectNext(Number(value.customerId))}
          style={styles.next}
        />
      )}
    </FilterPanel>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.xs },
  half: { flex: 1 },
  next: { alignSelf: 'flex-end', marginTop: space.s },
});
