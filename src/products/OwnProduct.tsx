/*
 * Lists the dairy's products from the store, with a search by name. Loading goes through useList,
 * which fills the store; the screen then filters that data itself, so a search sends no request. A
 * card opens either the product form or the options sheet, which belongs to this screen and is
 * shared by the cards.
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
import { navigate } from '../core/navigation';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { useAppSelector } from '../core/store';
import { ProductCard } from './ProductCard';
import { ProductOptions } from './ProductOptions';
import { getMilkmanDairyItems } from './productActions';

/** My Products: all that the dairy sells. */
export default function OwnProduct() {
  const t = useText();
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  // Products that are already in the store count as loaded, for instance when the user comes back
  // to this screen.
  const list = useList((_, isBGCall) => getMilkmanDairyItems(isBGCall), { isLoaded: products.length > 0 });
  // When a search finds nothing although there are products, the list's empty part is a blank
  // view. The invitation to add a product appears only if the store has none.
  const [search, setSearch] = useState('');
  // Carries the product whose options were opened, and passes it to the sheet on rendering.
  const options = useOpening<MilkmanProduct>();
  // Passes no product, unlike the photo in ProductCard, which opens the same form with one.
  const create = () => navigate('productForm');

  return (
    <View style={styles.page}>
      <SearchBar placeholder={t('label.searchByName')} onChangeText={setSearch} />
      <List
        list={list}
        data={searchRows(products, search, ({ product_name }) => [product_name])}
        search={search}
        keyExtractor={({ id }) => String(id)}
        renderItem={(product) => <ProductCard product={product} onOptions={options.open} />}
        empty={
          products.length > 0 ? (
            <View />
          ) : (
            <NoData image="MyProductImg" text={t('message.noProductAdded')}>
              <Button title={t('btn.addProduct')} icon={{ name: 'add' }} onPress={create} />
            </NoData>
          )
        }
        hasFab
      />
      <Fab name="add" label={t('btn.addProduct')} onPress={create} />
      {options.render((window, product) => (
        <ProductOptions {...window} product={product} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
