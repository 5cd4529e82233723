/*
 * Edits the caller's history filter in place, without a draft or an apply button: a change is
 * merged into `value` and handed back whole. The customers and delivery persons to choose from
 * come from the store, and are requested on mount if the store has none. The dates stay visible,
 * while the selects and the button for the next customer can be folded away. Whether the panel is
 * unfolded is the only state kept here.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { CardLayout } from '../components/CardLayout';
import { DateRangeFields } from '../components/DateRangeFields';
import { Icon } from '../components/Icon';
import { Press } from '../components/Press';
import { Select } from '../components/Select';
import { Shelf } from '../components/Shelf';
import { useAppear } from '../components/useAppear';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { Permission } from '../core/Permission';
import { useBrandDark } from '../core/side';
import { store, useAppSelector } from '../core/store';
import { size, space } from '../core/theme';
import { getCustomersActions } from '../customers/customerActions';
import { getDeliveryBoysList } from '../staff/deliveryBoyActions';
import { type HistoryFilter, nextOf } from './history';

/**
 * `onChange` must be given a complete filter, so the calls below spread `value` first and then
 * overwrite only what changed.
 */
type Props = {
  value: HistoryFilter;
  /** Each change counts at once: the caller loads its list anew. */
  onChange: (value: HistoryFilter) => void;
  /** Offers a button that leads from one customer to the next. */
  hasNext?: boolean;
};

/** Stands over the older reports: dates, customer and delivery person. */
export function SearchFilter({ value, onChange, hasNext = false }: Props) {
  const t = useText();
  const brandDark = useBrandDark();
  const isOwner = Permission.isMilkman();
  const customers = useAppSelector((state) => state.customers.customers);
  const persons = useAppSelector((state) => state.deliveryPersons.deliveryBoys);
  const [isOpen, setOpen] = useState(true);
  // Folding uses 200 where unfolding uses 500. `mounted`, not `isOpen`, decides whether the fields
  // are rendered, and `progress` sets their opacity.
  const { progress, mounted } = useAppear(isOpen, isOpen ? 500 : 200);

  useEffect(() => {
    // Reads the store directly instead of using the selected lists, which would have to be
    // dependencies. The effect thus doesn't run again when a list arrives, and an empty answer
    // doesn't lead to a further request.
    const held = store.getState();
    if (held.customers.customers.length === 0) void getCustomersActions();
    // Only a milkman gets the select for delivery persons, so nobody else needs that list.
    if (isOwner && held.deliveryPersons.deliveryBoys.length === 0) void getDeliveryBoysList({ isBGCall: true });
  }, [isOwner]);

  // Moves the filter to the customer that `nextOf` finds, leaving the dates and the delivery
  // person as they are. If it finds none, the filter stays unchanged and a toast says so, so the
  // caller has nothing to load.
  function goOn(customerId: number) {
    const next = nextOf(customers, customerId);
    if (next) onChange({ ...value, customerId: next.id });
    else showToast('Last customer in the list');
  }

  // The rows for "all customers" and "none" carry a null id, which is stored in the filter like a
  // real one. The button for the next customer needs a numeric `customerId`: with 12 it shows,
  // with null there is no customer to go on from, so it is left out. It also sits inside the
  // folding part and disappears with it.
  return (
    <Shelf>
      <CardLayout cardStyle={styles.card} cardItemStyle={styles.content}>
        <DateRangeFields value={value} onChange={(range) => onChange({ ...value, ...range })} />
        {mounted && (
          <Animated.View style={{ opacity: progress }}>
            <View style={styles.row}>
              <Select
                label={t('label.selectCustomer')}
                placeholder={t('label.selectCustomer')}
                title={t('label.filerByCustomer')}
                data={[{ id: null, name: t('placeholder.allCustomers') }, ...customers]}
                value={value.customerId}
                onChange={(customerId) => onChange({ ...value, customerId })}
                boxStyle={styles.half}
                search
              />
              {isOwner && (
                <Select
                  label={t('label.selectDB')}
                  placeholder={t('label.selectDB')}
                  title={t('label.filterByDB')}
                  data={[{ id: null, name: t('placeholder.none') }, ...persons]}
                  value={value.deliveryBoyId}
                  onChange={(deliveryBoyId) => onChange({ ...value, deliveryBoyId })}
                  boxStyle={styles.half}
                  search
                />
              )}
            </View>
            {hasNext && typeof value.customerId === 'number' && (
              <Button
                small
                look="outline"
                title={t('btn.nextStepReg')}
                icon={{ name: 'arrow-forward' }}
                onPress={() => goOn(Number(value.customerId))}
                style={styles.next}
              />
            )}
          </Animated.View>
        )}
        <Press
          repeats
          aria-expanded={isOpen}
          accessibilityLabel={t('label.moreFilter')}
          onPress={() => setOpen(!isOpen)}
          style={styles.more}
        >
          <AppText kind="note" tone="brandDark" style={styles.bold}>
            {t('label.moreFilter')}
          </AppText>
          <Icon name={isOpen ? 'expand-less' : 'expand-more'} size={22} color={brandDark} />
        </Press>
      </CardLayout>
    </Shelf>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 0 },
  content: { paddingTop: 0, paddingBottom: 0 },
  row: { flexDirection: 'row', gap: space.xs },
  half: { flex: 1 },
  next: { alignSelf: 'flex-end', marginTop: space.s },
  more: { minHeight: size.touch - 4, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  bold: { fontWeight: '700' },
});
