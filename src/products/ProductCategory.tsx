import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { Fab } from '../components/Fab';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { SearchBar } from '../components/list/SearchBar';
import { useList } from '../components/list/useList';
import { useText } from '../core/i18n';
import { searchRows } from '../core/Lib/search';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { useAppSelector } from '../core/store';
import { CategoryCard } from './CategoryCard';
import { CategoryFormModal } from './CategoryFormModal';
import { CategoryOptions, type CategoryStep } from './CategoryOptions';
import { getProductCategories } from './productCategoryActions';

/** The categories into which the dairy sorts its products. */
export default function ProductCategory() {
  const t = useText();
  const categories = useAppSelector((state) => state.productCategories.productCategories);
  const list = useList(() => getProductCategories(true), { isHeld: categories.length > 0 });
  const [search, setSearch] = useState('');
  const [isAdding, setAdding] = useState(false);
  /** The category whose options were opened last, and which of its dialogs shows. */
  const [opened, setOpened] = useState<{ category: ProductCategoryRecord; step?: CategoryStep }>();
  const openOptions = useCallback((category: ProductCategoryRecord) => setOpened({ category, step: 'options' }), []);
  const add = () => setAdding(true);

  return (
    <View style={styles.page}>
      <SearchBar placeholder={t('label.searchByName')} onChangeText={setSearch} />
      <List
        list={list}
        data={searchRows(categories, search, ({ name }) => [name])}
        search={search}
        keyExtractor={({ id }) => String(id)}
        renderItem={(category) => <CategoryCard category={category} onSelect={openOptions} />}
        empty={
          <NoData text={t('message.noProductCateAdded')}>
            <Button title={t('btn.addProductCategory')} onPress={add} />
          </NoData>
        }
        hasFab
      />
      <Fab name="add" label={t('btn.addProductCategory')} onPress={add} />
      <CategoryFormModal visible={isAdding} onClose={() => setAdding(false)} showOnCustApp />
      {opened && <CategoryOptions {...opened} setStep={(step) => setOpened({ ...opened, step })} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
