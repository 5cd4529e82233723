/*
 * Connects a list of sellers to the general search window, which knows rows of id and name. `find`
 * turns the matching sellers into such rows, for example '(#12) ' and the name for code 12, and
 * the id of the chosen row is turned back into the seller for `onSelect`.
 */
import { Button } from '../../components/Button';
import { NoData } from '../../components/list/NoData';
import { SearchModal } from '../../components/window/SearchModal';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { findSellers } from '../sellers/seller';

type Props = {
  visible: boolean;
  onClose: () => void;
  /**
   * Without a title, the window uses the label for filtering by seller.
   */
  title?: string;
  sellers: readonly Seller[];
  onSelect: (seller: Seller) => void;
  /** The dairy has no sellers yet, so the list offers to add the first one. */
  isFirst?: boolean;
};

export function SellerSearch({ visible, onClose, title, sellers, onSelect, isFirst = false }: Props) {
  const t = useText();
  const add = () => {
    // Closes first, so that the search is not left open when the screen for a new seller appears.
    onClose();
    navigate('mcAddSeller');
  };
  return (
    <SearchModal
      visible={visible}
      onClose={onClose}
      title={title ?? t('label.filterBySeller')}
      placeholder="Search by Seller Name or Id"
      empty={
        isFirst ? (
          <NoData>
            <Button title={t('header.AddSeller')} onPress={add} />
          </NoData>
        ) : undefined
      }
      find={(typed) => findSellers(sellers, typed).map(({ id, code, name }) => ({ id, name: `(#${code}) ${name}` }))}
      onSelect={(chosen) => {
        // Looks in the current list, which may have changed since the rows were found. If the
        // seller is gone, nothing is selected and `onSelect` is not called.
        const seller = sellers.find(({ id }) => id === chosen);
        if (seller) onSelect(seller);
      }}
    />
  );
}
