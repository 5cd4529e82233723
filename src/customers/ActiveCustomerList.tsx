import { FlashList } from '@shopify/flash-list';
import { memo, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EndOfList } from '../components/EndOfList';
import { NoData } from '../components/NoData';
import { UserListLoader } from '../components/Placeholders';
import { fabRoom } from '../components/Press';
import { SearchBar } from '../components/SearchBar';
import { useLeave } from '../components/useLeave';
import { useText } from '../core/i18n';
import type { Customer } from '../core/slices/customers';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { ActiveCustomer } from './ActiveCustomer';
import type { CustomerFilter } from './customer';
import { getCustomersActions } from './customerActions';
import { useCustomerSearch } from './useCustomerSearch';

type Props = { filter: CustomerFilter; onFilter: () => void; onOptions: (customer: Customer) => void };

/** Loads anew with every filter that is applied, also with an equal one. */
export const ActiveCustomerList = memo(({ filter, onFilter, onOptions }: Props) => {
  const t = useText();
  const leave = useLeave();
  const customers = useAppSelector((state) => state.customers.customers);
  const [isLoading, setLoading] = useState(true);
  const { search, setSearch, shown } = useCustomerSearch(customers);

  const load = useEffectEvent(async (wanted: CustomerFilter) => {
    setLoading(true);
    const { success, isCancelReq } = await getCustomersActions(wanted);
    setLoading(false);
    if (!success && !isCancelReq) leave();
  });
  useEffect(() => {
    void load(filter);
  }, [filter]);

  return (
    <>
      <SearchBar
        onChangeText={setSearch}
        delay={500}
        onPressFilter={onFilter}
        filterCount={Number(filter.dbId !== undefined) + Number(filter.paymentStatus !== undefined)}
      />
      {isLoading ? (
        <View style={styles.list}>
          <UserListLoader />
        </View>
      ) : shown.length === 0 ? (
        <NoData image="CustomersImg" text={t('message.customerNotFound')} />
      ) : (
        <FlashList
          // What a search finds shows from its first row on.
          key={search}
          data={shown}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <ActiveCustomer customer={item} onOptions={onOptions} />}
          keyboardShouldPersistTaps="handled"
          // A customer who gets another place does not take the list along.
          maintainVisibleContentPosition={{ disabled: true }}
          contentContainerStyle={styles.list}
          ListFooterComponent={EndOfList}
        />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  list: { paddingTop: space.xs, paddingBottom: fabRoom },
});
