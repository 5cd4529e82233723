import type { ComponentProps } from 'react';
import type { FieldValues } from 'react-hook-form';
import { FormSelect } from '../components/form/RenderFormInputField';
import { Select } from '../components/form/Select';
import { required } from '../components/form/validators';
import type { Choice } from '../components/window/PickerDialog';
import { useText } from '../core/i18n';
import { NoCustomers } from './NoCustomers';
import { useAddresses } from './useAddresses';

function useCustomerField<Id>(data: readonly Choice<Id>[]) {
  const t = useText();
  const label = t('label.selectCustomer');
  return { label, placeholder: label, title: t('label.filerByCustomer'), search: true, data: useAddresses(data), empty: <NoCustomers /> };
}

type Props<Id> = Omit<ComponentProps<typeof Select<Id>>, 'label' | 'search'>;

/** A field to pick a customer by searching. Callers that need an "all" option add it to `data`. */
export const CustomerSelect = <Id,>({ data, ...props }: Props<Id>) => <Select {...useCustomerField(data)} {...props} />;

type FormProps<Form extends FieldValues> = Omit<ComponentProps<typeof FormSelect<Form, number>>, 'label' | 'rules' | 'search'>;

/** The same as a required field of a form. */
export const FormCustomerSelect = <Form extends FieldValues>({ data, ...props }: FormProps<Form>) => (
  <FormSelect {...useCustomerField(data)} rules={[required]} {...props} />
);
