import type { ComponentProps } from 'react';
import { Select } from '../components/form/Select';
import { useText } from '../core/i18n';
import { NoCustomers } from './NoCustomers';
import { useAddresses } from './useAddresses';

type Props<Id> = Omit<ComponentProps<typeof Select<Id>>, 'label' | 'search'>;

/** A field to pick a customer by searching. Callers that need an "all" option add it to `data`. */
export function CustomerSelect<Id>({ data, ...props }: Props<Id>) {
  const t = useText();
  return (
    <Select
      label={t('label.selectCustomer')}
      placeholder={t('label.selectCustomer')}
      title={t('label.filerByCustomer')}
      search
      data={useAddresses(data)}
      empty={<NoCustomers />}
      {...props}
    />
  );
}
