/*
 * Lets the user change an existing seller in the same fields and product ticks as for a new one.
 * The form starts from the seller passed with the route, and saving sends the fields together with
 * the product changes worked out against that same seller. The screen closes only after the update
 * has succeeded.
 */
import { Button } from '../../components/Button';
import { FormPage } from '../../components/form/FormPage';
import { useLeave } from '../../components/useLeave';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { updateSellerAction } from '../mcSellerActions';
import { SellerFormFields } from './SellerFormFields';
import { SellerProducts } from './SellerProducts';
import { buyTypesOf, fixRatesOf, productChanges } from './seller';
import { type SellerForm, useSellerForm } from './useSellerForm';

export default function McEditSeller({ route }: ScreenProps<'mcEditSeller'>) {
  const t = useText();
  const { goBack } = useLeave();
  const { seller } = route.params;
  const { id, name, mobile_no, code, address } = seller;
  // The form holds text, so the code is converted. A seller without a code starts with an empty
  // field, which must be filled in before saving, as `needsCode` is set below.
  const { control, buyTypes, setBuyTypes, submit } = useSellerForm(
    { name, mobile_no, code: String(code ?? ''), address, rates: fixRatesOf(seller) },
    buyTypesOf(seller),
  );

  async function save({ rates, ...fields }: SellerForm) {
    // `seller` is still as it was when the screen opened, so it serves as the state to compare the
    // ticks and rates with.
    const seller_customer_products_attributes = productChanges(seller, buyTypes, rates);
    // After a failure the screen stays open and keeps what was typed.
    if (!(await updateSellerAction({ id, ...fields, seller_customer_products_attributes })).success) return;
    showSnackbarMessage({ message: t('message.recordUpdated'), delay: 200 });
    goBack();
  }

  return (
    <FormPage footer={<Button title={t('collection.btn.update')} onPress={submit(save)} />}>
      <SellerFormFields control={control} needsCode />
      <SellerProducts control={control} buyTypes={buyTypes} onChange={setBuyTypes} />
    </FormPage>
  );
}
