/*
 * Lists the product categories from the store, with a search by name. The screen owns two windows:
 * the form for a new category, and the options of the category that was pressed. The changes made
 * in the options reach this list through the store, so no result is handed back here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { Fab } from '../components/Fab';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { SearchBar } from '../components/list/SearchBar';
import { useList } from '../components/list/useList';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { searchRows } from '../core/Lib/search';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { useAppSelector } from '../core/store';
import { CategoryCard } from './CategoryCard';
import { CategoryFormModal } from './CategoryFormModal';
import { CategoryOptions } from './CategoryOptions';
import { getProductCategories } from './productCategoryActions';

/** The categories into which the dairy sorts its products. */
export default function ProductCategory() {
  const t = useText();
  const categories = useAppSelector((state) => state.productCategories.productCategories);
  // Categories that are already in the store count as loaded. The first argument of the callback
  // isn't needed, because the request takes no other input than isBGCall.
  const list = useList((_, isBGCall) => getProductCategories(isBGCall), { isLoaded: categories.length > 0 });
  // Filters the loaded categories on the device; typing sends no request.
  const [search, setSearch] = useState('');
  // Opens without a category, so the form creates one. From here its checkbox starts ticked, while
  // the form opened from CategoryPicker leaves it undecided.
  const form = useOpening();
  // Holds the pressed category, which the options need for their title, their requests and the
  // present position.
  const options = useOpening<ProductCategoryRecord>();
  // Shared by the floating button and the button of the empty list.
  const add = () => form.open();

  return (
    <View style={styles.page}>
      <SearchBar placeholder={t('label.searchByName')} onChangeText={setSearch} />
      <List
        list={list}
        data={searchRows(categories, search, ({ name }) => [name])}
        search={search}
        keyExtractor={({ id }) => String(id)}
        renderItem={(category) => <CategoryCard category={category} onSelect={options.open} />}
        empty={
          <NoData text={t('message.noProductCateAdded')}>
            <Button title={t('btn.addProductCategory')} onPress={add} />
          </NoData>
        }
        hasFab
      />
      <Fab name="add" label={t('btn.addProductCategory')} onPress={add} />
      {form.render((window) => (
        <CategoryFormModal {...window} showOnCustApp />
      ))}
      {options.render((window, category) => (
        <CategoryOptions {...window} category={category} />
      ))}
    </View>
  );
}

/**
 * The page fills the screen, so the list gets the height that the search bar leaves.
 */
const styles = StyleSheet.create({ page: { flex: 1 } });
