/*
 * Shows an empty seller form, which can be filled from a contact, and creates the seller from it.
 * The fields and buy types live in `useSellerForm`, while the tick for a missing mobile number is
 * state of this screen and has to be kept in step with the number field. Both buttons go through
 * the same `save` and differ in what follows a success: leaving the screen or clearing it for the
 * next seller.
 */
import { useState } from 'react';
import { Button } from '../../components/Button';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { FormPage } from '../../components/form/FormPage';
import { useLeave } from '../../components/useLeave';
import { Popup } from '../../components/window/Popup';
import { useText } from '../../core/i18n';
import { showToast } from '../../core/messages';
import { useAppSelector } from '../../core/store';
import { ImportContact } from '../../customers/contacts/ImportContact';
import { NO_MOBILE_NUMBER } from '../../customers/customer';
import { createSellerAction } from '../mcSellerActions';
import { SellerFormFields } from './SellerFormFields';
import { SellerProducts } from './SellerProducts';
import { newProducts } from './seller';
import { type SellerForm, useSellerForm } from './useSellerForm';

/**
 * Serves as the initial values and again as the values after each reset.
 */
const empty: SellerForm = { name: '', mobile_no: '', code: '', address: '', rates: {} };

/** The form to add a seller, or several in a row. */
export default function McAddSeller() {
  const t = useText();
  const { goBack } = useLeave();
  const { control, buyTypes, setBuyTypes, submit, reset, setFocus, fill } = useSellerForm(empty);
  const [hasNoMobile, setHasNoMobile] = useState(false);
  const products = useAppSelector((state) => state.milkmanDairyItems.milkmanDairyItems);

  // `hasNoMobile` still holds the state before the press. Ticking therefore fills in the
  // substitute number, and unticking empties the field for a real one.
  function tickNoMobile() {
    fill('mobile_no', hasNoMobile ? '' : NO_MOBILE_NUMBER);
    setHasNoMobile(!hasNoMobile);
  }

  // `rates` is split off because it isn't sent as a field of its own: it goes into the product
  // attributes together with the buy types.
  async function save({ rates, ...fields }: SellerForm) {
    const productIds = products.map(({ id }) => id);
    const seller = { ...fields, seller_customer_products_attributes: newProducts(productIds, buyTypes, rates) };
    const { success, message } = await createSellerAction(seller);
    if (success) showToast(t('message.sellerAdded'));
    else if (message) Popup.show({ type: 'Danger', title: 'Error!', textBody: message, callback: Popup.hide });
    // The callers need the outcome, since after a failure the form must stay open with everything
    // that was typed.
    return success;
  }

  async function saveAndLeave(fields: SellerForm) {
    if (await save(fields)) goBack();
  }
  async function saveAndAddMore(fields: SellerForm) {
    if (!(await save(fields))) return;
    // The field references are kept because `setFocus` below needs the one of the name. The buy
    // types and the tick aren't form fields, so they are cleared separately.
    reset(empty, { keepFieldsRef: true });
    setBuyTypes({});
    setHasNoMobile(false);
    setFocus('name');
  }

  return (
    <FormPage
      footer={[
        <Button key="next" look="outline" title={t('collection.btn.saveAddMore')} onPress={submit(saveAndAddMore)} style={{ flex: 1 }} />,
        <Button key="save" title={t('collection.btn.save')} onPress={submit(saveAndLeave)} style={{ flex: 1 }} />,
      ]}
    >
      <ImportContact
        both
        label={t('label.autoFillSellerNC')}
        setContact={({ name, phone }) => {
          fill('name', name);
          fill('mobile_no', phone);
          // A contact brings its own number. If the tick stayed, the field would be locked with
          // that number in it.
          setHasNoMobile(false);
        }}
      />
      <SellerFormFields control={control} needsCode={false} hasNoMobile={hasNoMobile}>
        <CheckBoxInput title={t('collection.label.dontHaveMobileNumber')} checked={hasNoMobile} onPress={tickNoMobile} />
      </SellerFormFields>
      <SellerProducts control={control} buyTypes={buyTypes} onChange={setBuyTypes} />
    </FormPage>
  );
}
