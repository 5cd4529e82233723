/*
 * Shows a customer's special prices as a list and lets the user add, change and delete them.
 * `edited` steers the form: undefined hides it, 'new' opens it for a new rate, and a rate opens it
 * for that rate. Saved and deleted rates are worked into the rows already loaded, without loading
 * the list again. Since 'new' and closed both reach the form as an undefined `selected`, the form
 * can keep an unsaved new rate between openings.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fab } from '../../components/Fab';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { TableListLoader } from '../../components/list/Placeholders';
import { useList } from '../../components/list/useList';
import { useText } from '../../core/i18n';
import { askToDelete, showSnackbarMessage, showToast } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { removeById, replaceById } from '../../core/slices/rows';
import { CustomerProduct } from './CustomerProduct';
import { ProductRateFormWindow } from './ProductRateFormWindow';
import type { ProductRate } from './rate';
import { buyerCustomerProductRatesAction, deleteBCProductRateAction } from './rateActions';

/** The products for which a customer pays a special price. */
export default function CustomerProductRate({ route }: ScreenProps<'v2CustomerProductRate'>) {
  const t = useText();
  const { customerId } = route.params;
  const list = useList(() => buyerCustomerProductRatesAction({ customerId }));
  /** The rate in the form, if that is open. */
  const [edited, edit] = useState<ProductRate | 'new'>();

  // The row goes only after the service has confirmed the deletion; after a failure the list stays
  // as it was.
  async function remove(id: number) {
    const { success, message } = await deleteBCProductRateAction({ customerId, id });
    if (!success) return;
    // `||` also replaces an empty message with the default text.
    showSnackbarMessage({ message: message || t('message.deleted'), delay: 100 });
    list.changeRows((held) => removeById(held, id));
  }

  // A saved rate with a known id replaces its row, another is appended at the end: with rates 1
  // and 2 held, saving 2 leaves two rows and saving 3 makes three.
  const keep = (saved: ProductRate) =>
    list.changeRows((held) => (held.some(({ id }) => id === saved.id) ? replaceById(held, saved) : [...held, saved]));

  return (
    <View style={styles.fill}>
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => String(id)}
        waiting={<TableListLoader iRow={4} />}
        empty={<NoData image="MyProductImg" text={t('v2.setCusProductRate.specialRateOfProductNotAdded')} />}
        hasFab
        renderItem={(rate) => (
          <CustomerProduct
            rate={rate}
            onEdit={() => {
              showToast(t('label.pleaseWait'));
              edit(rate);
            }}
            onDelete={() => askToDelete({ whom: rate.product_name, onYes: () => remove(rate.id) })}
          />
        )}
      />
      <Fab name="add" label={t('v2.setCusProductRate.setSpecialRateOfProduct')} onPress={() => edit('new')} />
      <ProductRateFormWindow
        visible={edited !== undefined}
        onClose={() => edit(undefined)}
        customerId={customerId}
        selected={edited === 'new' ? undefined : edited}
        onSaved={keep}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
