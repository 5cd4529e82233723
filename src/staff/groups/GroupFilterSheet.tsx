/*
 * Lets the user narrow the list of groups in a sheet with up to two sliders and two pickers. The
 * controls write to a draft, and the parent gets a filter only through `onApply`. Applying sends a
 * copy of the draft, while resetting sends an empty filter straight away.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { FilterSheet } from '../../components/form/FilterSheet';
import { Slider } from '../../components/form/Slider';
import { useDraft } from '../../components/form/useDraft';
import { useLoadedData } from '../../components/list/useLoad';
import { useWasOpened } from '../../components/window/useWasOpened';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import { CustomerSelect } from '../../customers/CustomerSelect';
import { DeliveryPersonSelect } from '../DeliveryPersonSelect';
import type { GroupFilter } from '../salesGroup';
import { type GroupChoices, getSalesGroupFilter } from '../salesGroupActions';

type Props = { visible: boolean; onClose: () => void; value: GroupFilter; onApply: (filter: GroupFilter) => void };

/**
 * Stands in until the choices have loaded. Its zero counts hide both sliders, and its empty lists
 * leave "none" as the only choice in the pickers.
 */
const nothing: GroupChoices = { customers: [], delivery_boys: [], num_of_customers: 0, num_of_delivery_boys: 0 };

/** Filters the groups by customer, delivery person and size. The choices load when the sheet first opens. */
export function GroupFilterSheet({ visible, onClose, value, onApply }: Props) {
  const t = useText();
  // The draft starts from the filter in use, so the sheet shows what already applies.
  const [filter, change] = useDraft(value);
  const { data = nothing, load } = useLoadedData(getSalesGroupFilter, useWasOpened(visible));
  const { customers, delivery_boys, num_of_customers, num_of_delivery_boys } = data;

  // Its `id` is null, so picking it stores null as the id and this text as the name.
  const none = { id: null, name: t('placeholder.none') };
  // The filter carries a name beside each id, so both are set in the same change. With `{ id: 7,
  // name: 'A' }` in the list, 7 gives `'A'`, while null or an id that isn't in the list gives the
  // text for "none".
  const nameOf = (people: GroupChoices['customers'], id: number | null) => people.find((one) => one.id === id)?.name ?? none.name;
  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      onReset={() => onApply({})}
      onApply={() => onApply({ ...filter })}
      load={load}
      closeTitle={t('btn.cancel')}
    >
      {num_of_customers > 0 && (
        <AtMost
          title={t('salesGroup.text.filterByNumberOfCustomers')}
          max={num_of_customers}
          value={filter.maxCustomers}
          onChange={(maxCustomers) => change({ maxCustomers })}
        />
      )}
      {num_of_delivery_boys > 0 && (
        <AtMost
          title={t('salesGroup.text.filterByAssignedDB')}
          max={num_of_delivery_boys}
          value={filter.maxPersons}
          onChange={(maxPersons) => change({ maxPersons })}
        />
      )}
      <View style={styles.people}>
        <CustomerSelect
          data={[none, ...customers]}
          value={filter.customerId}
          onChange={(customerId) => change({ customerId, customerName: nameOf(customers, customerId) })}
          boxStyle={styles.half}
        />
        <DeliveryPersonSelect
          data={[none, ...delivery_boys]}
          value={filter.deliveryBoyId}
          onChange={(deliveryBoyId) => change({ deliveryBoyId, dbName: nameOf(delivery_boys, deliveryBoyId) })}
          boxStyle={styles.half}
        />
      </View>
    </FilterSheet>
  );
}

type AtMostProps = { title: string; max: number; value?: number; onChange: (value: number) => void };

/**
 * The slider sets only the upper end of a range that starts at 0. With a `max` of 12, moving it to
 * 5 shows "0 - 5" and passes 5 to `onChange`.
 */
const AtMost = ({ title, max, value, onChange }: AtMostProps) => (
  <View>
    <View style={styles.line}>
      <AppText kind="strong" style={styles.title}>
        {title}
      </AppText>
      <AppText>0 - {value}</AppText>
    </View>
    <Slider label={title} max={max} value={value} onChange={onChange} />
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: space.s },
  title: { flex: 1 },
  people: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
});
