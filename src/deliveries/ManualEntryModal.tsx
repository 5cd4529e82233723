/*
 * Edits a customer's quantities and rates and saves them as a new delivery or as a correction of
 * an existing one. The opened form loads the products with the customer's rates, entryLines joins
 * them with the row, and the result is held in lines. Each EntryLine sends its changed line, with
 * a new total, to changeLine, which puts it in place by product id. On saving, the row's ordered
 * products decide whether useDelivery or addMoreOrderPlaceAction receives the lines.
 */
import { memo, useCallback, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { CardLayout, listCard } from '../components/CardLayout';
import { Field } from '../components/form/Field';
import { SearchField } from '../components/form/SearchField';
import { useInitialValues } from '../components/form/useInitialValues';
import { Press } from '../components/Press';
import { Sheet } from '../components/window/Sheet';
import { textOf, useText } from '../core/i18n';
import { searchRows } from '../core/Lib/search';
import { showSnackbarMessage } from '../core/messages';
import { Permission } from '../core/Permission';
import type { DeliveryRound } from '../core/routes';
import type { DeliveryListRow } from '../core/slices/customersAndOrder';
import { useAppSelector } from '../core/store';
import { color, size, space } from '../core/theme';
import { addMoreOrderPlaceAction, getMMProductsWithCustomerNewRate } from './deliveryActions';
import { type DeliveryEntryLine, entryLines, hasQuantity, lineTotal, readQuantity } from './entryLine';
import { useDelivery } from './useDelivery';

/**
 * opened is the row as it was when the form was opened. The form looks up the current one by its
 * id and falls back to opened if the list no longer holds that customer.
 */
type Props = { opened: DeliveryListRow; round: DeliveryRound; visible: boolean; onClose: () => void };

/** The form for a delivery that differs from the plan, or to correct one. It takes any products and quantities. */
export function ManualEntryModal({ opened, round, visible, onClose }: Props) {
  const t = useText();
  // If the response to a delivery got lost, the reloaded list shows it, and saving this form again corrects that delivery.
  const row = useAppSelector((state) => state.customersAndOrder.customersAndOrder.find(({ id }) => id === opened.id)) ?? opened;
  const deliver = useDelivery(round);
  // Empty until the products are loaded, so a press on the button before that ends at the quantity
  // check in save.
  const [lines, setLines] = useState<DeliveryEntryLine[]>([]);
  // Narrows only what is shown. save works on lines, so a quantity entered before a search still
  // counts while its line is hidden.
  const [search, setSearch] = useState('');

  useInitialValues(
    () => getMMProductsWithCustomerNewRate({ customerId: row.id }),
    ({ mmProductsWithCustomerNewRate }) => setLines(entryLines(row, mmProductsWithCustomerNewRate)),
    onClose,
  );

  // Keeps its identity between renders, which the memo of EntryLine depends on. The map returns
  // the other lines as the same objects, so with 30 products a typed digit replaces one line and
  // leaves 29 as they were. The updater form always starts from the newest list, so lines need not
  // be a dependency.
  const changeLine = useCallback(
    (changed: DeliveryEntryLine) =>
      setLines((held) => held.map((line) => (line.milkman_product_id === changed.milkman_product_id ? changed : line))),
    [],
  );

  // Passes on the whole list, including lines without a quantity, whichever of the two ways it
  // takes.
  async function save() {
    // Holds for corrections too: an existing delivery can't be saved from here with no quantity
    // left in any line.
    if (!lines.some(hasQuantity)) return showSnackbarMessage({ message: t('validation.enterQnty'), isError: true });
    // One ordered product is enough to show that a delivery exists. Its order_id stands for the
    // whole correction, so the row's ordered products have to belong to the same order.
    const [delivered] = row.ordered_products;
    // For a first delivery, onClose is handed over and this function doesn't close the form
    // itself. The correction below shows its message and closes the form here.
    if (!delivered) return deliver(row, lines, onClose);
    const { deliveryBoyId } = round;
    const correction = { orderId: delivered.order_id, customerId: row.id, orders: lines, deliveryBoyId };
    // After a failure the form stays open with everything typed, so the user can press the button
    // again.
    if (!(await addMoreOrderPlaceAction(correction)).success) return;
    showSnackbarMessage({ message: t('message.delivered'), delay: 200 });
    onClose();
  }

  // closeOnTap is off, so a stray tap beside the sheet doesn't discard the typed quantities. The
  // sticky index counts the children of the ScrollView from 0, so 1 is the row with the name and
  // the reset. A child added before it has to raise the index.
  return (
    <Sheet
      visible={visible}
      plain
      height={0.95}
      closeOnTap={false}
      onClose={onClose}
      title={t('label.selectProduct')}
      hasCross
      footer={<Button title={t('btn.deliver')} onPress={save} style={styles.fill} />}
    >
      {/* The search scrolls away, since the phone's keyboard leaves little space for the quantities. */}
      <ScrollView keyboardShouldPersistTaps="handled" stickyHeaderIndices={[1]} style={styles.page} contentContainerStyle={styles.list}>
        <View style={styles.head}>
          <SearchField placeholder={t('placeholder.SearchByProductName')} onChangeText={setSearch} />
        </View>
        <View style={styles.head}>
          <View style={styles.who}>
            <AppText kind="strong" numberOfLines={1} style={styles.fill}>
              {row.name}
            </AppText>
            <Press onPress={() => setLines(lines.map((line) => ({ ...line, quantity: '', totalPrice: '' })))} style={styles.reset}>
              <AppText kind="strong" tone="brandDark">
                {t('sortBy.reset')}
              </AppText>
            </Press>
          </View>
        </View>
        {/* Android draws cards above everything beside them that has no shadow. This view keeps them below the name. */}
        <View collapsable={false}>
          {searchRows(lines, search.trim(), ({ product_name }) => [product_name]).map((line) => (
            <EntryLine key={line.milkman_product_id} line={line} onChange={changeLine} />
          ))}
        </View>
      </ScrollView>
    </Sheet>
  );
}

type LineProps = { line: DeliveryEntryLine; onChange: (line: DeliveryEntryLine) => void };

/**
 * Keeps no copy of what is typed: both fields show the values of line, so a change becomes visible
 * only after onChange has updated the list above. The memo helps only while line and onChange stay
 * the same objects.
 */
const EntryLine = memo(({ line, onChange }: LineProps) => {
  const t = useText();
  // The price is held exactly as typed, so an unfinished entry such as "12." stays in the field. A
  // typed quantity passes through readQuantity first, together with the unit.
  const { product_name, unit, quantity, price, totalPrice } = line;
  // Takes only the field that was typed and merges it into the line before calculating, since the
  // total needs both values. Typing 3 as the quantity of a line with price 40 calls lineTotal(3,
  // 40), and changing the price to 45 afterwards calls lineTotal(3, 45).
  const change = (typed: Partial<DeliveryEntryLine>) => {
    const changed = { ...line, ...typed };
    onChange({ ...changed, totalPrice: lineTotal(changed.quantity, changed.price) });
  };
  // The edge changes while typing, so lines that have a quantity stand out in a long list.
  return (
    <CardLayout edge={hasQuantity(line) ? color.brandDark : color.line} cardStyle={listCard} cardItemStyle={styles.line}>
      <AppText kind="strong" numberOfLines={1}>
        {product_name}{' '}
        <AppText tone="inkSoft" style={styles.light}>
          ({textOf('unit', unit)})
        </AppText>
      </AppText>
      <View style={styles.columns}>
        <Field
          label={t('label.qty')}
          accessibilityLabel={`${product_name}: ${t('label.qty')}`}
          value={String(quantity)}
          onChangeText={(typed) => change({ quantity: readQuantity(typed, unit) })}
          inputMode={unit === 'bottle' ? 'numeric' : 'decimal'}
          maxLength={6}
          selectTextOnFocus
          boxStyle={styles.fill}
          style={[styles.number, styles.bold]}
        />
        <Field
          label={t('label.rate')}
          accessibilityLabel={`${product_name}: ${t('label.rate')}`}
          value={String(price)}
          onChangeText={(typed) => change({ price: typed })}
          editable={Permission.canDeliveryProductAtAnotherRate()}
          inputMode="decimal"
          maxLength={6}
          selectTextOnFocus
          boxStyle={styles.fill}
          style={styles.number}
        />
        <View style={[styles.fill, styles.total]}>
          <AppText kind="note" tone="inkSoft">
            {t('payment.total')}
          </AppText>
          <AppText kind="amount" style={styles.sum}>
            {totalPrice}
          </AppText>
        </View>
      </View>
    </CardLayout>
  );
});

/**
 * head needs its own background because cards scroll beneath the sticky name and would show
 * through. The tabular figures give digits equal width, so centred numbers shift less while they
 * change.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  light: { fontWeight: '400' },
  page: { flex: 1, backgroundColor: color.page },
  list: { paddingBottom: space.xs },
  head: { backgroundColor: color.white },
  who: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.m },
  reset: { minHeight: size.touch, paddingHorizontal: space.m, justifyContent: 'center' },
  line: { paddingVertical: space.s },
  columns: { flexDirection: 'row', gap: space.s, marginTop: -5 },
  number: { textAlign: 'center', fontVariant: ['tabular-nums'], paddingHorizontal: space.xs },
  total: { alignItems: 'flex-end', justifyContent: 'flex-end', paddingBottom: 2 },
  sum: { minHeight: 25 },
});
