import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { EndOfList } from '../../components/EndOfList';
import { Field } from '../../components/Field';
import { NoData } from '../../components/NoData';
import { CardLoader } from '../../components/Placeholders';
import { Button, Fab, fabRoom } from '../../components/Press';
import { SearchBar } from '../../components/SearchBar';
import { numberOnly } from '../../components/validators';
import { t, textOf, useText } from '../../core/i18n';
import { searchRows } from '../../core/Lib/search';
import { showAlert, showSnackbarMessage, showToast } from '../../core/messages';
import { goBack } from '../../core/navigation';
import type { ScreenProps } from '../../core/routes';
import { space } from '../../core/theme';
import { createPerUnitDeliveryCharges, getPerUnitDeliveryCharges, type UnitCharge } from './deliveryChargeActions';

/** What one customer pays for the delivery of each litre, kilo or piece. */
export default function ApplyDeliveryCharge({ route }: ScreenProps<'v2ApplyDeliveryCharge'>) {
  const t = useText();
  const { customerId } = route.params;
  const [isLoading, setLoading] = useState(true);
  const [products, setProducts] = useState<UnitCharge[]>([]);
  /** As typed, by product id; also of products that the search hides. */
  const [charges, setCharges] = useState<Record<number, string>>({});
  const [search, setSearch] = useState('');
  const [isTried, setTried] = useState(false);

  useEffect(() => {
    void getPerUnitDeliveryCharges({ customerId }).then(({ perUnitDeliveryCharges = [] }) => {
      setProducts(perUnitDeliveryCharges);
      setCharges(Object.fromEntries(perUnitDeliveryCharges.map((row) => [row.product_id, String(row.delivery_charge || '')])));
      setLoading(false);
    });
  }, [customerId]);

  async function save() {
    setTried(true);
    if (Object.values(charges).some(numberOnly)) return showToast(t('validation.fixError'));
    // The keys of a record that are numbers stand in their order.
    const deliveryCharges = Object.entries(charges).map(([id, charge]) => ({ milkman_product_id: id, delivery_charge: charge }));
    const { success, message } = await createPerUnitDeliveryCharges({ customerId, deliveryCharges });
    if (success) {
      showSnackbarMessage({ message: t('message.recordsUpdated'), delay: 200 });
      goBack();
    } else if (message) showSnackbarMessage({ message, isError: true, delay: 200 });
  }

  const shown = searchRows(products, search.trim(), ({ product_name }) => [product_name]);
  return (
    <View style={styles.fill}>
      <SearchBar onChangeText={setSearch} />
      <View style={styles.fill}>
        {isLoading ? (
          <CardLoader />
        ) : shown.length === 0 ? (
          <NoData text={t('message.noContent')} />
        ) : (
          <FlatList
            data={shown}
            keyExtractor={({ product_id }) => String(product_id)}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.list}
            ListFooterComponent={EndOfList}
            renderItem={({ item: { product_id, product_name, unit } }) => (
              <CardLayout cardStyle={listCard}>
                <AppText kind="strong">{product_name}</AppText>
                <Field
                  label={`${t('label.deliveryCharge')} (${t('label.perUnit', { unit: textOf('unit', unit) })})`}
                  accessibilityLabel={`${t('label.deliveryCharge')}: ${product_name}`}
                  placeholder={product_name}
                  inputMode="decimal"
                  maxLength={8}
                  value={charges[product_id]}
                  error={isTried ? numberOnly(charges[product_id]) : undefined}
                  onChangeText={(charge) => setCharges({ ...charges, [product_id]: charge })}
                />
              </CardLayout>
            )}
          />
        )}
        <Fab quiet name="question-mark" label={t('message.dcNote1')} onPress={explain} />
      </View>
      <View style={styles.footer}>
        <Button title={t('btn.save').toUpperCase()} disabled={products.length === 0} onPress={save} />
      </View>
    </View>
  );
}

const explain = () =>
  showAlert({
    title: t('message.dcNote1'),
    message: `\n${t('message.dcNote2')}\n\n${t('message.dcNote3')}`,
    buttons: [{ text: t('btn.close'), cancel: true }],
  });

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingTop: space.xs, paddingBottom: fabRoom },
  footer: { padding: space.s },
});
