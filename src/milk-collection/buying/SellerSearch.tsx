import { SearchModal } from '../../components/SearchModal';
import { useText } from '../../core/i18n';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { findSellers } from '../sellers/seller';

type Props = {
  visible: boolean;
  onClose: () => void;
  title?: string;
  sellers: readonly Seller[];
  onSelect: (seller: Seller) => void;
};

const rowsOf = (sellers: readonly Seller[]) => sellers.map(({ id, code, name }) => ({ id, name: `(#${code}) ${name}` }));

export function SellerSearch({ visible, onClose, title, sellers, onSelect }: Props) {
  const t = useText();
  return (
    <SearchModal
      visible={visible}
      onClose={onClose}
      title={title ?? t('label.filterBySeller')}
      placeholder="Search by Seller Name or Id"
      data={rowsOf(sellers)}
      find={(typed) => rowsOf(findSellers(sellers, typed))}
      onSelect={(chosen) => {
        const seller = sellers.find(({ id }) => id === chosen);
        if (seller) onSelect(seller);
      }}
    />
  );
}
