import { FlashList } from '@shopify/flash-list';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoData } from '../components/NoData';
import { UserListLoader } from '../components/Placeholders';
import { Fab, fabRoom } from '../components/Press';
import { SearchBar } from '../components/SearchBar';
import { useText } from '../core/i18n';
import { searchRows } from '../core/Lib/search';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { CategoryCard } from './CategoryCard';
import { CategoryFormModal } from './CategoryFormModal';
import { CategoryOptions, type CategoryStep } from './CategoryOptions';
import { getProductCategories } from './productCategoryActions';

/** The categories into which the dairy sorts its products. */
export default function ProductCategory() {
  const t = useText();
  const categories = useAppSelector((state) => state.productCategories.productCategories);
  const [isLoading, setLoading] = useState(true);
  const [search, setSearch] = useState('');
  const [isAdding, setAdding] = useState(false);
  /** Whose options were opened last, and which of their steps shows. */
  const [opened, setOpened] = useState<{ category: ProductCategoryRecord; step?: CategoryStep }>();
  const openOptions = useCallback((category: ProductCategoryRecord) => setOpened({ category, step: 'options' }), []);
  const shown = searchRows(categories, search, ({ name }) => [name]);

  useEffect(() => {
    void getProductCategories().then(() => setLoading(false));
  }, []);

  return (
    <View style={styles.page}>
      <SearchBar placeholder={t('label.searchByName')} onChangeText={setSearch} />
      {shown.length > 0 ? (
        <FlashList
          data={shown}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <CategoryCard category={item} onSelect={openOptions} />}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
        />
      ) : isLoading ? (
        <UserListLoader />
      ) : (
        <NoData text={t('message.noProductCateAdded')} />
      )}
      <Fab name="add" label={t('btn.addProductCategory')} onPress={() => setAdding(true)} />
      <CategoryFormModal visible={isAdding} onClose={() => setAdding(false)} showOnCustApp />
      {opened && <CategoryOptions {...opened} setStep={(step) => setOpened({ ...opened, step })} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { paddingTop: space.xs, paddingBottom: fabRoom },
});
