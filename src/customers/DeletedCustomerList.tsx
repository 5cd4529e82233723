import { FlashList } from '@shopify/flash-list';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EndOfList } from '../components/EndOfList';
import { NoData } from '../components/NoData';
import { UserListLoader } from '../components/Placeholders';
import { SearchBar } from '../components/SearchBar';
import { useText } from '../core/i18n';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { getDelCustomers } from './customerActions';
import { DelCustomer } from './DelCustomer';
import { useCustomerSearch } from './useCustomerSearch';

export function DeletedCustomerList() {
  const t = useText();
  const customers = useAppSelector((state) => state.customers.delCustomers);
  const [isLoading, setLoading] = useState(true);
  const { search, setSearch, shown } = useCustomerSearch(customers);

  useEffect(() => {
    void getDelCustomers().then(() => setLoading(false));
  }, []);

  return (
    <>
      <SearchBar onChangeText={setSearch} />
      {isLoading ? (
        <View style={styles.list}>
          <UserListLoader />
        </View>
      ) : shown.length === 0 ? (
        <NoData text={t('message.noContent')} />
      ) : (
        <FlashList
          key={search}
          data={shown}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <DelCustomer customer={item} />}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          ListFooterComponent={EndOfList}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ list: { paddingVertical: space.xs } });
