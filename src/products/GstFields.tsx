/*
 * Shows the tax section of the product form. It watches the sales rate and the percentage, so the
 * amounts follow the user's typing without a save. Users without the v2 flag see a note to get in
 * touch instead of the input, and no amounts, even if the product has a percentage.
 */
import { type Control, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { maxValue, numberOnly } from '../components/form/validators';
import { useText } from '../core/i18n';
import { money } from '../core/Lib/numbers';
import { isEmpty } from '../core/Lib/values';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { type ProductFields, splitGst } from './product';

/** The GST percentage of a product, and how much of the sales rate is tax. */
export function GstFields({ control }: { control: Control<ProductFields> }) {
  const t = useText();
  const isV2 = useAppSelector((state) => state.user.user.v2);
  // The amounts are shown only when both fields are filled in, since a blank one would otherwise
  // count as 0 in the conversion below.
  const [rate, percentage] = useWatch({ control, name: ['price', 'gst_percentage'] });
  // Number turns text such as "12a" into NaN. This runs during typing, before the input has passed
  // its rules, so Sum must cope with such results.
  const { withoutGst, gst } = splitGst(Number(rate), Number(percentage));
  return (
    <View>
      <AppText kind="title" style={styles.heading}>
        {t('estore.label.taxes')}
      </AppText>
      <AppText kind="note" tone="inkSoft">
        {t('estore.label.ifYouCollectGst')}
      </AppText>
      {isV2 ? (
        <RenderFormInputField
          control={control}
          name="gst_percentage"
          label="GST (%)"
          rules={[numberOnly, atMost100]}
          inputMode="decimal"
          maxLength={3}
        />
      ) : (
        <AppText style={styles.note}>{t('estore.label.contactUsToEnableGST')}</AppText>
      )}
      {isV2 && !isEmpty(percentage) && !isEmpty(rate) && (
        <>
          <AppText kind="note" tone="inkSoft" style={styles.note}>
            {t('estore.label.noteSalesRateWill')}
          </AppText>
          <Sum label={t('estore.label.withoutGSTSalesAmount')} amount={withoutGst} />
          <Sum label={t('estore.label.gSTAmount')} amount={gst} />
          <Sum label={t('estore.label.salesAmount')} amount={withoutGst + gst} isTotal />
        </>
      )}
    </View>
  );
}

/**
 * The input takes three characters, which is enough for 100 but also for 999, so the limit needs a
 * rule of its own. Being outside the component, the rule is created once and not on each render.
 */
const atMost100 = maxValue(100);

/**
 * With isTotal, the row gets a line above it and stronger text, to set it apart from the parts
 * that it adds up.
 */
type SumProps = { label: string; amount: number; isTotal?: boolean };

/**
 * Shows two decimals: 4.5 is passed to money as "4.50", and 0 as "0.00". An amount that is NaN or
 * infinite leaves the place blank, but the label stays.
 */
const Sum = ({ label, amount, isTotal = false }: SumProps) => (
  <View style={[styles.sum, isTotal && styles.total]}>
    <AppText kind={isTotal ? 'strong' : 'body'} style={styles.label}>
      {label} :
    </AppText>
    <AppText kind={isTotal ? 'amount' : 'body'} style={styles.amount}>
      {Number.isFinite(amount) ? money(amount.toFixed(2)) : ''}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  heading: { marginTop: space.l },
  note: { marginVertical: space.s },
  sum: { flexDirection: 'row', gap: space.s, paddingVertical: space.xs },
  total: { borderTopWidth: 1, borderColor: color.line },
  label: { flex: 1 },
  amount: { fontVariant: ['tabular-nums'] },
});
