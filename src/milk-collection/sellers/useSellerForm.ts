import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { t } from '../../core/i18n';
import { showAlert, showToast } from '../../core/messages';
import type { SellerFields } from '../mcSellerActions';
import { type BuyTypes, buysSomething, type FixRates } from './seller';

export type SellerForm = SellerFields & { rates: FixRates };

/** The state of the form for a seller. At least one product is required. */
export function useSellerForm(defaultValues: SellerForm, bought: BuyTypes = {}) {
  const form = useForm({ defaultValues });
  const { isSubmitted } = form.formState;
  const [buyTypes, setBuyTypes] = useState(bought);
  /** Sets a value that the user has not typed. If errors already show, this updates them. */
  const fill = (name: keyof SellerFields, value: string) => form.setValue(name, value, { shouldValidate: isSubmitted });
  const submit = (save: (fields: SellerForm) => Promise<void>) =>
    form.handleSubmit(
      (fields) => {
        if (buysSomething(buyTypes)) return save(fields);
        showAlert({ title: t('error.validationError'), message: t('validation.selectOneProduct') });
      },
      () => showToast(t('validation.fixError')),
    );
  return { ...form, fill, buyTypes, setBuyTypes, submit };
}
