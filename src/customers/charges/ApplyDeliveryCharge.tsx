/*
 * Lists a customer's products as cards with an editable delivery charge and saves them all in one
 * request. The loaded rows stay as they are: edits go into a separate map by product id, and
 * `chargeOf` merges the two for display, checking and saving alike. The search narrows only what
 * is drawn, so saving still covers hidden products. The first press on save turns the error texts
 * on, and one wrong charge stops the request.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Fab, fabRoom } from '../../components/Fab';
import { Field } from '../../components/form/Field';
import { numberOnly } from '../../components/form/validators';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { CardLoader } from '../../components/list/Placeholders';
import { SearchBar } from '../../components/list/SearchBar';
import { useList } from '../../components/list/useList';
import { Foot, Page } from '../../components/Page';
import { useLeave } from '../../components/useLeave';
import { t, textOf, useText } from '../../core/i18n';
import { searchRows } from '../../core/Lib/search';
import { showAlert, showSnackbarMessage, showToast } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { space } from '../../core/theme';
import { createPerUnitDeliveryCharges, getPerUnitDeliveryCharges, type UnitCharge } from './deliveryChargeActions';

/** Sets how much a customer pays for the delivery of each litre, kilo or piece. */
export default function ApplyDeliveryCharge({ route }: ScreenProps<'v2ApplyDeliveryCharge'>) {
  // Shadows the imported `t`, which `explain` uses because it is outside the component and can't
  // call a hook.
  const t = useText();
  const { goBack } = useLeave();
  const { customerId } = route.params;
  const list = useList(() => getPerUnitDeliveryCharges({ customerId }));
  /** The typed charges by product id, including products that the search hides. */
  const [typed, setTyped] = useState<Record<number, string>>({});
  const [search, setSearch] = useState('');
  // Set by the first attempt to save and not reset, so from then on errors appear and vanish while
  // typing.
  const [isTried, setTried] = useState(false);
  // An emptied field is '' in the map, and `??` keeps it, where `||` would bring the loaded charge
  // back. Without an edit, a loaded 12.5 shows as '12.5', while null, 0 and '0' show as an empty
  // field.
  const chargeOf = ({ product_id, delivery_charge }: UnitCharge) =>
    typed[product_id] ?? (Number(delivery_charge) ? String(delivery_charge) : '');
  const isWrong = (row: UnitCharge) => numberOnly(chargeOf(row)) !== undefined;

  async function save() {
    setTried(true);
    // Checks all loaded rows, not just the found ones. The filter on the list's data then brings a
    // wrong row into view even if the search hid it.
    if (list.rows.some(isWrong)) return showToast(t('validation.fixError'));
    // Copies the rows first, because `sort` works in place and would reorder the array that the
    // list is showing.
    const byProduct = [...list.rows].sort((a, b) => a.product_id - b.product_id);
    // Unchanged rows go along too, since the request replaces the whole set of charges. A row
    // without a charge is sent as ''.
    const deliveryCharges = byProduct.map((row) => ({ milkman_product_id: String(row.product_id), delivery_charge: chargeOf(row) }));
    const { success } = await createPerUnitDeliveryCharges({ customerId, deliveryCharges });
    // After a failure the screen stays open and keeps what was typed.
    if (!success) return;
    showSnackbarMessage({ message: t('message.recordsUpdated'), delay: 200 });
    goBack();
  }

  // The set compares rows by identity, so it relies on `searchRows` returning the same objects and
  // not copies. Filtering `list.rows` against it keeps the loaded order.
  const found = new Set(searchRows(list.rows, search.trim(), ({ product_name }) => [product_name]));
  return (
    <Page
      foot={
        <Foot>
          <Button title={t('btn.save').toUpperCase()} disabled={list.rows.length === 0} onPress={save} />
        </Foot>
      }
    >
      <SearchBar onChangeText={setSearch} />
      <View style={{ flex: 1 }}>
        <List
          list={list}
          // Rows with errors always show, whatever the search finds.
          data={list.rows.filter((row) => found.has(row) || (isTried && isWrong(row)))}
          extraData={[typed, isTried]}
          search={search}
          keyExtractor={({ product_id }) => String(product_id)}
          waiting={<CardLoader />}
          empty={<NoData text={t('message.noContent')} />}
          end={<EndOfList />}
          hasFab
          renderItem={(row) => (
            <CardLayout cardStyle={listCard}>
              <AppText kind="strong">{row.product_name}</AppText>
              <Field
                // The list reuses its rows, but the field that is typed in must not pass to another product.
                key={row.product_id}
                label={`${t('label.deliveryCharge')} (${t('label.perUnit', { unit: textOf('unit', row.unit) })})`}
                accessibilityLabel={`${t('label.deliveryCharge')}: ${row.product_name}`}
                placeholder={row.product_name}
                inputMode="decimal"
                maxLength={8}
                value={chargeOf(row)}
                error={isTried ? numberOnly(chargeOf(row)) : undefined}
                onChangeText={(charge) => setTyped({ ...typed, [row.product_id]: charge })}
                boxStyle={styles.besideHelp}
              />
            </CardLayout>
          )}
        />
        <Fab quiet name="question-mark" label={t('message.dcNote1')} onPress={explain} />
      </View>
    </Page>
  );
}

// Leaves room for the help button, which floats at the right.
const styles = StyleSheet.create({ besideHelp: { marginRight: fabRoom - space.l } });

/**
 * Runs on a press, long after the module has loaded, so it can be defined below the component that
 * refers to it.
 */
const explain = () =>
  showAlert({
    title: t('message.dcNote1'),
    message: `\n${t('message.dcNote2')}\n\n${t('message.dcNote3')}`,
    buttons: [{ text: t('btn.close'), cancel: true }],
  });
