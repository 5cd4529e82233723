/*
 * Binds the general form select to a customer's numeric id and gives it the customer texts, the
 * search and an empty state.
 */
import type { ComponentProps } from 'react';
import type { FieldValues } from 'react-hook-form';
import { FormSelect } from '../components/form/RenderFormInputField';
import { required } from '../components/form/validators';
import { useText } from '../core/i18n';
import { NoCustomers } from './NoCustomers';
import { useAddresses } from './useAddresses';

/**
 * Callers cannot pass the label, the rules or the search, so the field stays required and
 * searchable. Since `props` is spread last, they can still replace the placeholder, the title and
 * the empty state.
 */
type Props<Form extends FieldValues> = Omit<ComponentProps<typeof FormSelect<Form, number>>, 'label' | 'rules' | 'search'>;

/** `CustomerSelect` as a required field of a form. */
export function FormCustomerSelect<Form extends FieldValues>({ data, ...props }: Props<Form>) {
  const t = useText();
  return (
    <FormSelect
      label={t('label.selectCustomer')}
      placeholder={t('label.selectCustomer')}
      title={t('label.filerByCustomer')}
      rules={[required]}
      search
      data={useAddresses(data)}
      empty={<NoCustomers />}
      {...props}
    />
  );
}
