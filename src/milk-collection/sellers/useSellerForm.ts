import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { t } from '../../core/i18n';
import { showAlert, showToast } from '../../core/messages';
import type { SellerFields } from '../mcSellerActions';
import { type BuyTypes, buysSomething, type FixRates } from './seller';

export type SellerForm = SellerFields & { rates: FixRates };

/** The fields of a seller, beside what is bought from that one. Nobody is saved from whom nothing is bought. */
export function useSellerForm(defaultValues: SellerForm, bought: BuyTypes = {}) {
  const form = useForm({ defaultValues });
  const { isSubmitted } = form.formState;
  const [buyTypes, setBuyTypes] = useState(bought);
  /** For what is not typed: where errors show, they follow it too. */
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
