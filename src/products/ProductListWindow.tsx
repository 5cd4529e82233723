import { Button } from '../components/Button';
import { NoData } from '../components/list/NoData';
import { useLoad } from '../components/list/useLoad';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { useText } from '../core/i18n';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { useAppSelector } from '../core/store';
import { getMilkmanDairyItems } from './productActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The second line of a product. */
  subtitle: (product: MilkmanProduct) => string;
  onPick: (product: MilkmanProduct) => void;
  /** Called by the "Add product" button, which shows if there are no products yet. */
  onAdd: () => void;
  /** Called when the products can't be reloaded. The user can still pick one of those loaded before. */
  onFailed?: () => void;
};

/** A sheet to pick a product from. It reloads the products when its screen or form opens. */
export function ProductListWindow({ visible, onClose, subtitle, onPick, onAdd, onFailed }: Props) {
  const t = useText();
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  const load = useLoad(async (isBGCall) => {
    const result = await getMilkmanDairyItems(true);
    // Only the first load closes the sheet. Automatic retries may fail many times.
    if (!result.success && !result.isCancelReq && !isBGCall) onFailed?.();
    return result;
  });

  const add = () => {
    onClose();
    onAdd();
  };
  return (
    <OptionsSheet
      visible={visible}
      onClose={onClose}
      title={t('label.selectProduct')}
      load={load}
      options={products.map((product) => ({ title: product.product_name, subtitle: subtitle(product), onPress: () => onPick(product) }))}
      empty={
        <NoData text={t('message.noProductAdded')}>
          <Button title={t('btn.addProduct')} onPress={add} />
        </NoData>
      }
    />
  );
}
