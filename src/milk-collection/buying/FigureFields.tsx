/*
 * Shows the number fields that the product's buy type calls for, and the price that follows from
 * them. With `fatSnf` these are fat, snf, quantity and rate; with `fatOnly` snf is left out;
 * otherwise quantity and rate remain. The texts and their handlers come from `buying.propsOf`, and
 * the price is worked out again in each render, so no copy of it can become outdated.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Field } from '../../components/form/Field';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { BUY_TYPES } from '../../core/slices/milkCollection/buyTypes';
import { color, radius, size, space } from '../../core/theme';
import type { Figure } from './buying';
import { priceOf } from './purchase';
import type { Buying } from './useBuying';
import type { useFiguresInView } from './useFiguresInView';

/**
 * The longest text for each field, counting the decimal point. Fat can be '12.5' but not '12.55',
 * and a rate goes up to '999.99'.
 */
const lengths = { fat: 4, snf: 4, quantity: 8, rate: 6 };

/** The figures of a purchase, with the price below. The Enter key moves from one field to the next. */
export function FigureFields({ buying, view }: { buying: Buying; view: ReturnType<typeof useFiguresInView> }) {
  const { entry, rate, errors, act } = buying;
  const t = useText();
  // Undefined until a product is selected. Neither comparison matches then, so just quantity and
  // rate are shown.
  const type = entry.product?.buy_type;
  // A rate for fat only is per kilogram of fat, so the label gets a unit and a line below shows
  // the price of one point. A rate of 750 gives 750 / 100 = 7.50. A text that is no number, such
  // as '.', parses to NaN, and `|| 0` turns that into 0.00.
  const isFatOnly = type === BUY_TYPES.fatOnly;

  // Called as a function and not used as a component. A component defined in here would be a new
  // type in each render, and React would mount the input again, losing the focus while the user
  // types.
  function figure(field: Figure, label: string, placeholder: string) {
    // The spread comes first in the Field, so the props written after it win. Leaving an empty
    // field sends no 'blurred' event, so passing through a field does not count as input.
    const props = buying.propsOf(field);
    // Fat and snf share the row measured as 'milk', and more figures follow them, so their key
    // says 'next'. Quantity can already submit the purchase if the rate is known, hence 'send'.
    const isOfMilk = field === 'fat' || field === 'snf';
    return (
      <Field
        {...props}
        required
        label={label}
        placeholder={placeholder}
        error={errors[field]}
        onFocus={() => {
          act({ type: 'focused' });
          // Tells the page which group has the focus. The seller code and the note call the same
          // function without a group.
          view.onFieldFocus(isOfMilk ? 'milk' : 'amounts');
        }}
        onBlur={() => props.value !== '' && act({ type: 'blurred', field })}
        maxLength={lengths[field]}
        returnKeyType={isOfMilk ? 'next' : 'send'}
        boxStyle={styles.field}
        style={[styles.figure, props.value !== '' && styles.typed]}
      />
    );
  }

  // The milk row is rendered even if it has no fields, as for a fixed rate. Its margins belong to
  // the fields, so the empty row takes no height.
  return (
    <View {...view.measure('figures')}>
      <View {...view.measure('milk')} style={styles.row}>
        {(isFatOnly || type === BUY_TYPES.fatSnf) && figure('fat', t('collection.label.fat'), t('collection.label.enterFat'))}
        {type === BUY_TYPES.fatSnf && figure('snf', t('collection.label.snf'), t('collection.label.enterSnf'))}
      </View>
      <View style={styles.row}>
        {figure('quantity', t('collection.label.quantity'), t('collection.label.enterQuantity'))}
        {figure('rate', t('collection.label.rate') + (isFatOnly ? `(${t('unit.perKG')})` : ''), t('collection.label.rate'))}
      </View>
      {isFatOnly && rate !== '' && (
        <AppText kind="note" tone="inkSoft" align="right" style={styles.perPoint}>
          {`${money((Number.parseFloat(rate) / 100 || 0).toFixed(2))}/${t('collection.snfChart.fat')}`}
        </AppText>
      )}
      <TotalBar total={priceOf(entry, rate)} />
    </View>
  );
}

/** The price, in large figures so that the seller can read it too. */
function TotalBar({ total }: { total: string }) {
  // The length is that of the bare number, without what `money` adds. '1234.56' has 7 characters
  // and stays large; '12345.67' has 8 and gets the smaller size. `adjustsFontSizeToFit` shrinks it
  // further if it is still too wide.
  const t = useText();
  return (
    <View aria-live="polite" style={styles.total}>
      <AppText kind="title" tone="milk">
        {t('collection.label.total')}
      </AppText>
      <AppText align="right" numberOfLines={1} adjustsFontSizeToFit style={[styles.price, total.length > 7 && styles.long]}>
        {`${money(total)}/-`}
      </AppText>
    </View>
  );
}

/**
 * Digits of equal width keep a number from shifting while it changes. `long` changes the font size
 * but not the line height of `price`, so the bar keeps its height when the total grows. `typed`
 * applies once there is a value, which leaves the placeholder at its normal size.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  field: { flexGrow: 1, flexBasis: 0, marginTop: space.m },
  figure: { minHeight: size.touch },
  typed: { fontSize: 22, fontWeight: '700', color: color.ink, fontVariant: ['tabular-nums'] },
  perPoint: { marginTop: 3, marginRight: space.xs },
  total: {
    marginVertical: space.s,
    minHeight: 60,
    paddingHorizontal: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderRadius: radius.control,
    backgroundColor: color.milkPale,
  },
  price: { flex: 1, fontSize: 38, lineHeight: 50, fontWeight: '700', fontVariant: ['tabular-nums'] },
  long: { fontSize: 26 },
});
