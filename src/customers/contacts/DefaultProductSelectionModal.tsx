/*
 * Asks for one product and passes it, with the ids of the chosen contacts, to the next screen. The
 * products come from the store, which the load fills. As long as there are none, the dialog shows
 * the state of the load, or an offer to add a product once the load is ready. Both ways out close
 * the dialog before they navigate.
 */
import { useForm } from 'react-hook-form';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { FormSelect } from '../../components/form/RenderFormInputField';
import { required } from '../../components/form/validators';
import { NoData } from '../../components/list/NoData';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { useLoad } from '../../components/list/useLoad';
import { CancelButton } from '../../components/window/CancelButton';
import { Dialog } from '../../components/window/Dialog';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { useAppSelector } from '../../core/store';
import { getMilkmanDairyItems } from '../../products/productActions';

type Props = { visible: boolean; onClose: () => void; selectedContactsIds: string[] };

/** Sets what all chosen contacts get delivered. The next screen can change it for each of them. */
export function DefaultProductSelectionModal({ visible, onClose, selectedContactsIds }: Props) {
  const t = useText();
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  const load = useLoad(() => getMilkmanDairyItems(true), visible);
  const { control, handleSubmit } = useForm<{ productId?: number }>();

  // Runs only when the required rule passes, so without a choice the dialog stays open and shows
  // the error.
  const goOn = handleSubmit(({ productId }) => {
    // The form holds just the id, while the next screen also needs the name and unit. If the
    // product has left the store since it was picked, nothing happens.
    const product = products.find(({ id }) => id === productId);
    if (!product) return;
    onClose();
    navigate('selectedCustomersList', {
      selectedCustomersIds: selectedContactsIds,
      defaultProductName: product.product_name,
      defaultProductId: product.id,
      defaultUnit: product.unit,
    });
  });

  // Leaves for the product form without passing the chosen contacts on.
  const add = () => {
    onClose();
    navigate('productForm');
  };
  // Looks at the store rather than the load, so products that are already there can be picked
  // while a new load runs, or even after it fails.
  const isMissing = products.length === 0;
  return (
    <Dialog visible={visible} onClose={onClose} hasCross title={t('label.selectProduct')}>
      {isMissing && load.status !== 'ready' && <LoadingOrFailed {...load} />}
      {isMissing && load.status === 'ready' && (
        <NoData text={t('message.noProductAdded')}>
          <Button title={t('btn.addProduct')} onPress={add} />
        </NoData>
      )}
      {!isMissing && (
        <>
          <AppText>{t('customer.defaultProductMsg')}</AppText>
          <FormSelect
            control={control}
            name="productId"
            label={t('label.selectProduct')}
            placeholder={t('label.selectProduct')}
            title={t('label.filterByProduct')}
            data={products.map(({ id, product_name }) => ({ id, name: product_name }))}
            rules={[required]}
            search
          />
          <ButtonRow>
            <CancelButton onPress={onClose} />
            <Button title={t('btn.continue')} onPress={goOn} />
          </ButtonRow>
        </>
      )}
    </Dialog>
  );
}
