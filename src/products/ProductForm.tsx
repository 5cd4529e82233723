/*
 * Keeps one form state for both creating and editing a product: a product in the route means edit,
 * none means create. The stored record becomes form strings through productFields, the inputs
 * change that state, and a valid submit hands the fields to save. Save stores them on the service,
 * reloads the product list and then leaves the screen. Photo, returnable flag and category are
 * written with setValue instead of a text input, so they are watched to keep the screen in step
 * with them.
 */
import { useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { PickField } from '../components/form/Field';
import { FormPage } from '../components/form/FormPage';
import { PhotoPicker } from '../components/form/PhotoPicker';
import { FormSelect, RenderFormInputField } from '../components/form/RenderFormInputField';
import { tellErrors } from '../components/form/tellErrors';
import { currencyNumber, nameRules, numberOnly, required } from '../components/form/validators';
import { useLeave } from '../components/useLeave';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import type { ScreenProps } from '../core/routes';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { CategoryPicker } from './CategoryPicker';
import { CustomerAppSetting } from './CustomerAppSetting';
import { GstFields } from './GstFields';
import { mrpError, PRODUCT_UNITS, type ProductFields, productFields } from './product';
import { addMyProduct, getMilkmanDairyItems, updateMyProduct } from './productActions';

/** Creates a product, or edits the one in the route's parameters. */
export default function ProductForm({ route }: ScreenProps<'productForm'>) {
  const t = useText();
  const { goBack } = useLeave();
  const product = route.params?.product;
  // The defaults are taken on the first render, so a later change of the product in the store
  // doesn't overwrite what the user has typed. Without a product, productFields returns the values
  // of an empty form.
  const { control, formState, getValues, handleSubmit, setValue } = useForm({ defaultValues: productFields(product) });
  // Watching re-renders the form when one of these four changes. The photo preview, the returnable
  // box and the category name depend on that.
  const [pic, unit, categoryId, isReturnable] = useWatch({
    control,
    name: ['pic', 'measure_unit', 'product_category_id', 'empty_returnable'],
  });
  const categories = useAppSelector((state) => state.productCategories.productCategories);
  // The form holds just the id, so the name is looked up in the store. If the list lacks that id,
  // for example before it has loaded, the name stored with the product stands in, and a new
  // product shows an empty text.
  const category = categories.find(({ id }) => id === categoryId)?.name ?? product?.product_category_name ?? '';
  const [isPicking, setPicking] = useState(false);

  // Runs after validation has passed; otherwise handleSubmit calls the handler from tellErrors.
  async function save(fields: ProductFields) {
    const { success } = product ? await updateMyProduct(product.id, fields) : await addMyProduct(fields);
    // After a failure the form stays open and keeps the entries, so the user can try again.
    if (!success) return;
    showSnackbarMessage({ message: t(product ? 'message.recordUpdated' : 'message.productAdded'), delay: 200 });
    // A new product isn't put into the list by addMyProduct, so this reload is what makes it
    // appear there. Its result is ignored: the product is already saved, and the form closes even
    // if the reload fails.
    await getMilkmanDairyItems();
    goBack();
  }

  // A changed price also rechecks the MRP through deps, since the MRP rule reads the price: an MRP
  // of 15 passes at a rate of 10 but fails once the rate becomes 20. The returnable box shows for
  // bottles, and hiding it doesn't clear its value. While that value is undefined the box looks
  // unticked, and the first press makes it true.
  return (
    <FormPage
      top={<PhotoPicker uri={pic || product?.pic} onPick={(dataUri) => setValue('pic', dataUri)} />}
      footer={<Button title={t(product ? 'btn.update' : 'btn.save').toUpperCase()} onPress={handleSubmit(save, tellErrors(formState))} />}
    >
      <RenderFormInputField
        control={control}
        name="product_name"
        label={t('label.productName')}
        rules={nameRules}
        maxLength={30}
        autoCapitalize="words"
      />
      <PickField label={t('label.selectCategory')} text={category} onPress={() => setPicking(true)} />
      <View style={styles.row}>
        <RenderFormInputField
          control={control}
          name="price"
          label={t('label.enterRate')}
          rules={[required, currencyNumber]}
          deps={['product_mrp']}
          inputMode="decimal"
          maxLength={10}
          boxStyle={styles.fill}
        />
        <FormSelect
          control={control}
          name="measure_unit"
          label={t('label.unit')}
          sheet
          data={PRODUCT_UNITS.map(({ value, perUnit }) => ({ id: value, name: t(perUnit) }))}
          boxStyle={styles.fill}
        />
      </View>
      <RenderFormInputField
        control={control}
        name="product_mrp"
        label={t('label.enterMrp')}
        optional
        rules={[numberOnly, (mrp) => mrpError(String(mrp), getValues('price'))]}
        inputMode="decimal"
        maxLength={30}
      />
      {unit === 'bottle' && (
        <CheckBoxInput
          title={t('label.emptyReturnable')}
          checked={isReturnable ?? false}
          onPress={() => setValue('empty_returnable', !isReturnable)}
        />
      )}
      <RenderFormInputField
        control={control}
        name="detail"
        label={t('label.description')}
        placeholder={t('label.description')}
        maxLength={1000}
        multiline
      />
      <GstFields control={control} />
      <CustomerAppSetting control={control} setValue={setValue} product={product} />

      <CategoryPicker
        visible={isPicking}
        value={categoryId}
        onClose={() => setPicking(false)}
        onPick={(id) => setValue('product_category_id', id)}
      />
    </FormPage>
  );
}

/**
 * Equal flex values let the price and its unit share the row evenly.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  fill: { flex: 1 },
});
