/*
 * Loads the products for which a customer can hold empty bottles, lets the numbers be edited in
 * place and sends them back. The rows of `useList` are themselves the form state: each input
 * replaces its product in that list through `changeRows`, and `save` sends the list as it stands.
 * A successful save leaves the screen, and a failed one keeps it open with the entered numbers.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { FormPage } from '../../components/form/FormPage';
import { NumericInput } from '../../components/form/NumericInput';
import { NotLoaded } from '../../components/list/NotLoaded';
import { CardLoader } from '../../components/list/Placeholders';
import { useList } from '../../components/list/useList';
import { useLeave } from '../../components/useLeave';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { color, radius, ruledRow, space } from '../../core/theme';
import { assignedEmptyBottlesAction, createOpeningBalanceBottles } from './openingBottleActions';

/** The empty bottles that a customer already had when the dairy began to use this app. Each number can be set only once. */
export default function OpeningBalanceBottle({ route }: ScreenProps<'v2OpeningBalanceBottle'>) {
  const t = useText();
  const { goBack } = useLeave();
  const { customerId } = route.params;
  // Edits are written into these rows and not kept in a second state. A change swaps in a copy of
  // the one product, found by identity, so the others stay the same objects. Empty text stays
  // empty instead of turning into 0, while '12' is stored as the number 12.
  const { status, rows: products, changeRows, retry } = useList(() => assignedEmptyBottlesAction({ customerId }), { hasEdits: true });

  async function save() {
    // Sends every row, including those whose `can_edit` is off and whose input is therefore
    // disabled.
    const { success } = await createOpeningBalanceBottles({ customerId, openingBalanceBottles: products });
    if (!success) return;
    showSnackbarMessage({ message: t('message.recordsUpdated'), delay: 200 });
    goBack();
  }

  return (
    <FormPage
      footer={<Button title={t('btn.save')} busyTitle={`${t('btn.submitting')}...`} disabled={status !== 'ready'} onPress={save} />}
    >
      <AppText style={styles.hint}>{t('v2.openingBalanceBottle.canChangeOneTimeOnlyMsg')}</AppText>
      {status === 'loading' && <CardLoader iRow={1} />}
      {status === 'failed' && <NotLoaded onRetry={retry} />}
      {products.map((product) => (
        <View key={product.milkman_product_id} style={styles.row}>
          <AppText kind="strong" style={styles.name}>
            {product.product_name}
          </AppText>
          <NumericInput
            label={product.product_name}
            value={String(product.opening_qty ?? '')}
            max={9999}
            disabled={!product.can_edit}
            onChange={(qty) => changeRows(products.map((one) => (one === product ? { ...product, opening_qty: qty && Number(qty) } : one)))}
          />
        </View>
      ))}
    </FormPage>
  );
}

/**
 * `ruledRow` is spread first so that the padding given here wins.
 */
const styles = StyleSheet.create({
  hint: { marginTop: space.m, padding: space.s, borderRadius: radius.card, backgroundColor: color.brandMist, fontWeight: '700' },
  row: { ...ruledRow, paddingVertical: space.s },
  name: { flex: 1 },
});
