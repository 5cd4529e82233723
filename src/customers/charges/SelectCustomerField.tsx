import { useEffect } from 'react';
import type { Control } from 'react-hook-form';
import { FormSelect } from '../../components/RenderFormInputField';
import { required } from '../../components/validators';
import { useText } from '../../core/i18n';
import { useAppSelector } from '../../core/store';
import { getCustomersActions } from '../customerActions';
import type { ChargeFields } from './AddDeliveryCharge';

/** Whose charge it is, of all active customers. */
export function SelectCustomerField({ control }: { control: Control<ChargeFields> }) {
  const t = useText();
  const customers = useAppSelector((state) => state.customers.customers);
  useEffect(() => {
    void getCustomersActions();
  }, []);
  return (
    <FormSelect
      control={control}
      name="customerId"
      label={t('label.selectCustomer')}
      placeholder={t('label.selectCustomer')}
      title={t('label.filerByCustomer')}
      data={customers}
      rules={[required]}
      search
    />
  );
}
