/*
 * Lists the dairy's products with three ticks each, of which at most one is set, and a rate field
 * for products with a fixed rate. The products come from the store and are loaded if it has none.
 * The ticks belong to the parent, which gets a new map through `onChange`, while the rates are
 * fields of the surrounding form.
 */
import type { Control } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { numberOnly } from '../../components/form/validators';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { useLoad } from '../../components/list/useLoad';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import type { BuyType } from '../../core/slices/milkCollection/buyTypes';
import { useAppSelector } from '../../core/store';
import { color, radius, size, space } from '../../core/theme';
import { getMilkmanDairyItems } from '../../products/productActions';
import { type BuyTypes, toggleBuyType } from './seller';
import type { SellerForm } from './useSellerForm';

/**
 * `buyTypes` has one type per product id. A product without an entry isn't bought from this
 * seller.
 */
type Props = { control: Control<SellerForm>; buyTypes: BuyTypes; onChange: (buyTypes: BuyTypes) => void };

/** The dairy's products. The user ticks how the price is determined for each one that they buy from the seller. */
export function SellerProducts({ control, buyTypes, onChange }: Props) {
  const t = useText();
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);
  // An empty list can mean that the products aren't loaded yet or that the dairy has none. Only
  // the status of the load tells these apart: until it is "ready", loading or failure shows, and
  // after that the hint to add a product.
  const isMissing = products.length === 0;
  const load = useLoad(getMilkmanDairyItems, isMissing);
  return (
    <>
      <AppText kind="strong" accessibilityRole="header" style={styles.heading}>
        {t('collection.label.cusProdNote')}
      </AppText>
      {isMissing && load.status !== 'ready' && <LoadingOrFailed {...load} />}
      {isMissing && load.status === 'ready' && (
        <View style={styles.none}>
          <AppText align="center">{t('label.noProductAdded')}</AppText>
          <Button look="outline" title={t('label.toAddProductTouchHere')} onPress={() => navigate('myProducts')} />
        </View>
      )}
      {products.map(({ id, product_name }) => {
        // Each box compares its own type with the single one stored for the product, so ticking
        // another box moves the tick. With "fat_only" stored for product 7, only the first box is
        // ticked.
        const tick = (type: BuyType, title: string) => (
          <CheckBoxInput title={title} checked={buyTypes[id] === type} onPress={() => onChange(toggleBuyType(buyTypes, id, type))} />
        );
        // The rate field exists only while the fixed rate is ticked. Its name, such as `rates.7`,
        // files the value in the form under the product's id, which is how it is matched with the
        // buy type when saving.
        return (
          <View key={id} role="group" aria-label={product_name} style={[styles.product, buyTypes[id] && styles.bought]}>
            <AppText kind="strong" numberOfLines={2}>
              {product_name}
            </AppText>
            <View style={styles.line}>
              {tick('fat_only', t('collection.label.fatOnly'))}
              {tick('fat_snf', t('collection.label.fatAndSnf'))}
            </View>
            <View style={styles.line}>
              {tick('fix_rate', t('collection.label.fixRate'))}
              {buyTypes[id] === 'fix_rate' && (
                <RenderFormInputField
                  control={control}
                  name={`rates.${id}`}
                  label={t('collection.label.fixRate')}
                  placeholder={t('collection.label.fixRate')}
                  rules={[numberOnly]}
                  inputMode="decimal"
                  maxLength={10}
                  boxStyle={styles.rate}
                />
              )}
            </View>
          </View>
        );
      })}
    </>
  );
}

/**
 * `line` wraps, so on a narrow screen the rate field moves below its tick once less than 120 is
 * left for it. The minimum height keeps each row easy to press.
 */
const styles = StyleSheet.create({
  none: { gap: space.s, paddingVertical: space.m },
  heading: { marginTop: space.l, marginBottom: space.xs },
  product: {
    marginTop: space.s,
    padding: space.s,
    paddingBottom: space.xs,
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: color.line,
  },
  bought: { borderColor: color.milk },
  line: { minHeight: size.touch, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.l },
  rate: { flex: 1, minWidth: 120, marginTop: space.xs },
});
