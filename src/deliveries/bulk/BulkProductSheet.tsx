/*
 * Loads the products, reduces them to those priced for the given customer, and offers them as
 * options. The customer isn't part of the request, so the prices are worked out anew on each
 * render from the same data.
 */
import { useLoadedData } from '../../components/list/useLoad';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { buyerCustomersProductsAction } from '../../customers/customerActions';
import { pricedFor } from '../../customers/rates/rate';
import type { BulkFilter } from './bulkDelivery';

type Props = {
  visible: boolean;
  /**
   * Called to hide the sheet. The caller owns `visible`.
   */
  onClose: () => void;
  /** Without a customer, the list is empty. */
  customerId?: number;
  onSelect: (product: BulkFilter['product']) => void;
};

/** Lets the user pick a product. Shows the prices that the customer pays. */
export function BulkProductSheet({ visible, onClose, customerId, onSelect }: Props) {
  const t = useText();
  const { data, load } = useLoadedData(() => buyerCustomersProductsAction({ isBGCall: true }));
  // Compares with undefined, so an id of 0 would still count as a customer.
  const products = data && customerId !== undefined ? pricedFor(data, customerId) : [];
  return (
    <OptionsSheet
      visible={visible}
      onClose={onClose}
      title={t('label.selectProduct')}
      load={load}
      options={products.map(({ id, product_name: name, price, unit }) => ({
        title: name,
        subtitle: money(price),
        // The unit goes along because `dayError` needs it to judge quantities. The price is for
        // display only.
        onPress: () => onSelect({ id, name, unit }),
      }))}
    />
  );
}
