import { useState } from 'react';
import { useLoad } from '../../components/list/useLoad';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { buyerCustomersProductsAction } from '../../customers/customerActions';
import type { BulkFilter } from './bulkDelivery';

type Products = Awaited<ReturnType<typeof buyerCustomersProductsAction>>;
type Props = {
  visible: boolean;
  onClose: () => void;
  /** Without a customer, the list is empty. */
  customerId?: number;
  onSelect: (product: BulkFilter['product']) => void;
};

/** Lets the user pick a product. Shows the prices that the customer pays. */
export function BulkProductSheet({ visible, onClose, customerId, onSelect }: Props) {
  const t = useText();
  const [loaded, setLoaded] = useState<Products>();
  const load = useLoad(async () => {
    const answer = await buyerCustomersProductsAction({ isBGCall: true });
    if (answer.success) setLoaded(answer);
    return answer;
  });

  const own = customerId === undefined ? [] : (loaded?.products?.[customerId] ?? []);
  const products = customerId === undefined ? [] : (loaded?.milkmanProducts ?? []);
  return (
    <OptionsSheet
      visible={visible}
      onClose={onClose}
      title={t('label.selectProduct')}
      load={load}
      options={products.map(({ id, product_name: name, price, unit }) => ({
        title: name,
        subtitle: money(own.find(({ milkman_product_id }) => milkman_product_id === id)?.price ?? price),
        onPress: () => onSelect({ id, name, unit }),
      }))}
    />
  );
}
