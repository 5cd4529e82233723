import { FlashList } from '@shopify/flash-list';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoData } from '../components/NoData';
import { UserListLoader } from '../components/Placeholders';
import { Button, Fab, fabRoom } from '../components/Press';
import { SearchBar } from '../components/SearchBar';
import { useText } from '../core/i18n';
import { searchRows } from '../core/Lib/search';
import { navigate } from '../core/navigation';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { ProductCard } from './ProductCard';
import { ProductOptions, type ProductStep } from './ProductOptions';
import { getMilkmanDairyItems } from './productActions';

/** My Products: all that the dairy sells. */
export default function OwnProduct() {
  const t = useText();
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  const [isLoading, setLoading] = useState(true);
  const [search, setSearch] = useState('');
  /** Whose options were opened last, and which of their steps shows. */
  const [opened, setOpened] = useState<{ product: MilkmanProduct; step?: ProductStep }>();
  const openOptions = useCallback((product: MilkmanProduct) => setOpened({ product, step: 'options' }), []);
  const create = () => navigate('productForm');

  useEffect(() => {
    void getMilkmanDairyItems().then(() => setLoading(false));
  }, []);

  return (
    <View style={styles.page}>
      <SearchBar placeholder={t('label.searchByName')} onChangeText={setSearch} />
      {products.length > 0 ? (
        <FlashList
          data={searchRows(products, search, ({ product_name }) => [product_name])}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <ProductCard product={item} onOptions={openOptions} />}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
        />
      ) : isLoading ? (
        <UserListLoader />
      ) : (
        <NoData image="MyProductImg" text={t('message.noProductAdded')}>
          <Button title={t('btn.addProduct')} icon={{ name: 'add' }} onPress={create} />
        </NoData>
      )}
      <Fab name="add" label={t('btn.addProduct')} onPress={create} />
      {opened && <ProductOptions {...opened} setStep={(step) => setOpened({ ...opened, step })} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { paddingTop: space.xs, paddingBottom: fabRoom },
});
