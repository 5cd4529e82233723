import { useEffect, useState } from 'react';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { ButtonRow } from '../../components/ButtonRow';
import { CancelButton } from '../../components/CancelButton';
import { Dialog } from '../../components/Dialog';
import { NoData } from '../../components/NoData';
import { ActivityLoaderContent } from '../../components/Placeholders';
import { Select } from '../../components/Select';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { useAppSelector } from '../../core/store';
import { getMilkmanDairyItems } from '../../products/productActions';

type Props = { visible: boolean; onClose: () => void; selectedContactsIds: string[] };

/** What all the chosen contacts get delivered; on the next screen each of them can have something else. */
export function DefaultProductSelectionModal({ visible, ...props }: Props) {
  const t = useText();
  return (
    <Dialog visible={visible} onClose={props.onClose} title={t('label.selectProduct')}>
      <ProductChoice {...props} />
    </Dialog>
  );
}

function ProductChoice({ onClose, selectedContactsIds }: Omit<Props, 'visible'>) {
  const t = useText();
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  const [isLoading, setLoading] = useState(true);
  const [productId, setProductId] = useState<number>();
  const [isTried, setTried] = useState(false);

  useEffect(() => {
    void getMilkmanDairyItems(true).then(() => setLoading(false));
  }, []);

  function goOn() {
    setTried(true);
    const product = products.find(({ id }) => id === productId);
    if (!product) return;
    onClose();
    navigate('selectedCustomersList', {
      selectedCustomersIds: selectedContactsIds,
      defaultProductName: product.product_name,
      defaultProductId: product.id,
      defaultUnit: product.unit,
    });
  }

  if (isLoading) return <ActivityLoaderContent />;
  if (products.length === 0)
    return (
      <NoData text={t('message.noProductAdded')}>
        <Button
          title={t('btn.addProduct')}
          onPress={() => {
            onClose();
            navigate('productForm');
          }}
        />
      </NoData>
    );
  return (
    <>
      <AppText>{t('customer.defaultProductMsg')}</AppText>
      <Select
        label={t('label.selectProduct')}
        placeholder={t('label.selectProduct')}
        title={t('label.filterByProduct')}
        data={products.map(({ id, product_name }) => ({ id, name: product_name }))}
        value={productId}
        onChange={setProductId}
        error={isTried && productId === undefined ? t('validation.required') : undefined}
        search
      />
      <ButtonRow>
        <CancelButton onPress={onClose} />
        <Button title={t('btn.continue')} onPress={goOn} />
      </ButtonRow>
    </>
  );
}
