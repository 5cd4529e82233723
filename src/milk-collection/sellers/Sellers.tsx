/*
 * Shows the sellers from the store with a search, and opens the windows for options and payment.
 * The list is loaded into the store and read from there, so cards change whenever the store does.
 * A card only reports which seller was pressed; the matching window is drawn once here, outside
 * the list.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fab } from '../../components/Fab';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { SearchBar } from '../../components/list/SearchBar';
import { useList } from '../../components/list/useList';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { useAppSelector } from '../../core/store';
import { getSellersAction } from '../mcSellerActions';
import { PayModal } from '../payments/PayModal';
import { SellerCard } from './SellerCard';
import { SellerOptions } from './SellerOptions';
import { findSellers } from './seller';

/** The list of all sellers. */
export default function Sellers() {
  const t = useText();
  const sellers = useAppSelector((state) => state.milkCollection.sellers.sellers);
  // The page number is ignored, because one request brings the whole list. Sellers already in the
  // store count as loaded.
  const list = useList((_, isBGCall) => getSellersAction(isBGCall), { isLoaded: sellers.length > 0 });
  const [search, setSearch] = useState('');
  // Each window has its own opening, which remembers the seller that it was opened for.
  const options = useOpening<Seller>();
  const payment = useOpening<Seller>();
  // The search runs over the loaded sellers without a request. The end of the list is marked only
  // if none are filtered out.
  const found = findSellers(sellers, search);

  return (
    <View style={styles.page}>
      <SearchBar onChangeText={setSearch} />
      <List
        list={list}
        data={found}
        search={search}
        keyExtractor={({ id }) => String(id)}
        renderItem={(seller) => <SellerCard seller={seller} onOptions={options.open} onPay={payment.open} />}
        empty={<View />}
        end={found.length === sellers.length ? <EndOfList /> : undefined}
        hasFab
      />
      <Fab family="Ionicons" name="person-add" label={t('header.AddSeller')} onPress={() => navigate('mcAddSeller')} />
      {options.render((window, seller) => (
        <SellerOptions {...window} seller={seller} />
      ))}
      {payment.render((window, { id, name, mobile_no, due_adv_amount }) => (
        <PayModal {...window} sellerId={id} sellerName={name} sellerMobile={mobile_no} totalAmount={due_adv_amount} />
      ))}
    </View>
  );
}

/**
 * The page fills the screen, which gives the list a limited height to scroll in.
 */
const styles = StyleSheet.create({ page: { flex: 1 } });
