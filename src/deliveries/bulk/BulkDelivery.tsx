/*
 * Holds the chosen filter and one row per day, and passes both down to the table and the filter
 * sheet. Submitting the sheet runs `show`, which builds the days and then fills in what was
 * already delivered. Typing changes the rows through `typeInto`, and `save` validates them, sends
 * them and locks the filled ones. Rows are addressed by index, so their order must stay that of
 * `daysOf`.
 */
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { useNextField } from '../../components/form/useNextField';
import { SearchBar } from '../../components/list/SearchBar';
import { Foot, Page } from '../../components/Page';
import { useLeave } from '../../components/useLeave';
import { useUpdate } from '../../components/useUpdate';
import { useText } from '../../core/i18n';
import { showSnackbarMessage, showToast } from '../../core/messages';
import { color, radius, space } from '../../core/theme';
import { specificProductDeliveredQuantities } from '../../reports/salesReportActions';
import { BulkDay } from './BulkDay';
import { BulkFilterSheet } from './BulkFilterSheet';
import { type BulkFilter, dayError, daysOf, describeBulk, lockFilled, thisMonth, typeInto } from './bulkDelivery';
import { createBulkDeliveries } from './bulkDeliveryActions';
import { FillMode } from './FillMode';

/** Records deliveries of one product to one customer on many days at once, such as a month that was kept on paper. */
export default function BulkDelivery() {
  const t = useText();
  const { goBack } = useLeave();
  const [filter, setFilter] = useState(thisMonth);
  // Before a customer is chosen, the days are listed without any delivered quantities.
  const [rows, setRows] = useState(() => daysOf(filter));
  const [fillsAll, setFillsAll] = useState(false);
  // Errors stay hidden until the first attempt to save, and are hidden again when another filter
  // is shown.
  const [isTried, setTried] = useState(false);
  const [isFiltering, setFiltering] = useState(false);
  const { customer, product, shift } = filter;
  const nextField = useNextField();
  // Works on the latest rows, not on those of the render that created it. So it only changes with
  // `fillsAll`, and the memoized days needn't all render again at each keystroke.
  const type = useCallback((index: number, quantity: string) => setRows((held) => typeInto(held, index, quantity, fillsAll)), [fillsAll]);

  // Swaps the customer and the product for their ids, or null where none is chosen, and passes on
  // the rest of the filter unchanged.
  const deliveredOf = ({ customer, product, ...days }: BulkFilter, isBGCall = false) =>
    specificProductDeliveredQuantities({ customerId: customer?.id ?? null, productId: product?.id ?? null, ...days, isBGCall });

  // Takes the new filter as an argument, since `filter` still has the old value during this call.
  // The days appear without quantities first and are replaced when the response arrives. A failure
  // leaves the screen, because the user couldn't tell which days already have a delivery, but a
  // cancelled request does not.
  async function show(wanted: BulkFilter) {
    setFilter(wanted);
    setRows(daysOf(wanted));
    setTried(false);
    const result = await deliveredOf(wanted);
    if (result.success) setRows(daysOf(wanted, result.productDeliveredQuantities));
    else if (!result.isCancelReq) goBack();
  }

  // After a lost response, the deliveries may have been saved anyway. Then their days are locked, while other typed quantities stay.
  useUpdate(async () => {
    // Without a customer, there is nothing to fetch, and that counts as a success.
    if (!customer) return { success: true };
    const result = await deliveredOf(filter, true);
    if (!result.success) return result;
    const days = daysOf(filter, result.productDeliveredQuantities);
    // Matches days by index, which works because both lists cover the days of the same filter. If
    // "2" was typed for the third day and the service has no delivery for it, "2" stays. If it has
    // one, the locked day replaces it.
    setRows((held) => days.map((day, index) => (day.canEdit ? (held[index] ?? day) : day)));
    return result;
  });

  // The quantities are checked before the customer, so a bad quantity shows a toast and the filter
  // sheet doesn't open. Checking the customer is enough, since the sheet submits only if a product
  // is chosen too. After a failed request the rows stay as they are, so the user can save again.
  async function save() {
    setTried(true);
    if (rows.some(({ quantity }) => dayError(quantity, product?.unit))) return showToast(t('validation.fixError'));
    if (!customer) {
      const message = 'Please select customer, product and other required details from the window.';
      // At the top, so that the message doesn't cover the sheet that opens.
      showSnackbarMessage({ message, isError: true, isInfinite: true, isAtTop: true });
      return setFiltering(true);
    }
    const { success, message } = await createBulkDeliveries(filter, rows);
    if (!success) return showSnackbarMessage({ message, isError: true, isInfinite: true, delay: 200 });
    // Days that were left empty stay open for a later save.
    setRows(lockFilled(rows));
    showSnackbarMessage({ message: t('message.recordsUpdated'), delay: 200 });
  }

  // The sticky index 1 refers to `FillMode`, the second child of the scroll view, so a child added
  // above it would shift it. The key of a day includes the customer, product and shift, so
  // choosing another one mounts fresh inputs.
  return (
    <Page
      foot={
        <Foot>
          <Button title={t('btn.save').toUpperCase()} onPress={save} />
        </Foot>
      }
    >
      {/* The filter scrolls away, since the phone's keyboard leaves little space for the days. */}
      <ScrollView keyboardShouldPersistTaps="handled" stickyHeaderIndices={[1]}>
        <View style={styles.filter}>
          <SearchBar placeholder={describeBulk(filter)} filterCount={customer ? 1 : 0} onPressFilter={() => setFiltering(true)} />
        </View>
        <FillMode fillsAll={fillsAll} onChange={setFillsAll} />
        <View style={styles.rows}>
          {rows.map(({ displayDate, quantity, canEdit }, index) => (
            <BulkDay
              key={`${customer?.id} ${product?.id} ${shift} ${displayDate}`}
              index={index}
              day={displayDate}
              quantity={quantity}
              canEdit={canEdit}
              error={isTried ? dayError(quantity, product?.unit) : undefined}
              onType={type}
              nextField={nextField}
            />
          ))}
        </View>
      </ScrollView>
      <BulkFilterSheet visible={isFiltering} onClose={() => setFiltering(false)} filter={filter} onSubmit={show} />
    </Page>
  );
}

const styles = StyleSheet.create({
  filter: { paddingBottom: space.s },
  rows: {
    margin: space.s,
    marginTop: 0,
    borderWidth: 1,
    borderTopWidth: 0,
    borderColor: color.line,
    borderBottomLeftRadius: radius.card,
    borderBottomRightRadius: radius.card,
    backgroundColor: color.white,
    overflow: 'hidden',
  },
});
