import { useEffect, useEffectEvent, useState } from 'react';
import { FlatList, RefreshControl, StyleSheet, View } from 'react-native';
import { NoData } from '../../components/NoData';
import { TableListLoader } from '../../components/Placeholders';
import { Fab, fabRoom } from '../../components/Press';
import { useText } from '../../core/i18n';
import { askFirst, showSnackbarMessage, showToast } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { color, space } from '../../core/theme';
import { CustomerProduct } from './CustomerProduct';
import { ProductRateFormWindow } from './ProductRateFormWindow';
import type { ProductRate } from './rate';
import { buyerCustomerProductRatesAction, deleteBCProductRateAction } from './rateActions';

/** What one customer pays for some products instead of the usual price. */
export default function CustomerProductRate({ route }: ScreenProps<'v2CustomerProductRate'>) {
  const t = useText();
  const { customerId } = route.params;
  const [rates, setRates] = useState<ProductRate[]>([]);
  const [isLoading, setLoading] = useState(true);
  const [isFormOpen, setFormOpen] = useState(false);
  const [selected, select] = useState<ProductRate>();

  async function load() {
    setLoading(true);
    const { buyerCustomerProductRates } = await buyerCustomerProductRatesAction({ customerId });
    setLoading(false);
    if (buyerCustomerProductRates) setRates(buyerCustomerProductRates);
  }
  const onOpen = useEffectEvent(load);
  useEffect(() => void onOpen(), []);

  async function remove(id: number) {
    const { success, message = '' } = await deleteBCProductRateAction({ customerId, id });
    if (!success) return;
    showSnackbarMessage({ message, delay: 100 });
    setRates((held) => held.filter((rate) => rate.id !== id));
  }

  const keep = (saved: ProductRate) =>
    setRates((held) =>
      held.some(({ id }) => id === saved.id) ? held.map((rate) => (rate.id === saved.id ? saved : rate)) : [...held, saved],
    );

  return (
    <View style={styles.fill}>
      {isLoading ? (
        <TableListLoader iRow={4} />
      ) : rates.length === 0 ? (
        <NoData image="MyProductImg" text={t('v2.setCusProductRate.specialRateOfProductNotAdded')} />
      ) : (
        <FlatList
          data={rates}
          keyExtractor={({ id }) => String(id)}
          refreshControl={<RefreshControl refreshing={false} onRefresh={load} colors={[color.brand]} />}
          contentContainerStyle={styles.list}
          renderItem={({ item }) => (
            <CustomerProduct
              rate={item}
              onEdit={() => {
                showToast(t('label.pleaseWait'));
                select(item);
                setFormOpen(true);
              }}
              onDelete={() => askFirst({ message: t('message.warningDeleteMsg'), yes: t('btn.yesDelete'), onYes: () => remove(item.id) })}
            />
          )}
        />
      )}
      <Fab name="add" label={t('v2.setCusProductRate.setSpecialRateOfProduct')} onPress={() => setFormOpen(true)} />
      <ProductRateFormWindow
        visible={isFormOpen}
        onClose={() => {
          setFormOpen(false);
          select(undefined);
        }}
        customerId={customerId}
        selected={selected}
        onSaved={keep}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingTop: space.xs, paddingBottom: fabRoom },
});
