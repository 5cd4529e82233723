/*
 * Shows a checkbox that reveals two optional amounts of the billing form. The amounts live in the
 * parent's form, reached through `control`, `getValues` and `setValue`, while the checkbox has
 * only local state. The parent must fill the form before mounting this, because the first state of
 * the checkbox is read from it once.
 */
import { useState } from 'react';
import type { Control, UseFormGetValues, UseFormSetValue } from 'react-hook-form';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { currencyWithSignNumber } from '../../components/form/validators';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import type { BillingFields } from '../customerActions';
import { warningLimitError } from './billing';
import { Note } from './Note';

type Props = { control: Control<BillingFields>; getValues: UseFormGetValues<BillingFields>; setValue: UseFormSetValue<BillingFields> };

/** The balances at which a warning is sent and deliveries pause. Each press of the checkbox clears both. */
export function CreditLimits({ control, getValues, setValue }: Props) {
  const t = useText();
  // Runs at mount only, so a later reset of the form would not move the checkbox. Empty text and
  // null leave it unticked, but the text '0' is truthy, so a stored limit of 0 ticks it.
  const [isLimited, setLimited] = useState(() => getValues(['min_balance', 'warning_min_balance']).some(Boolean));
  return (
    <>
      <CheckBoxInput
        title={t('label.minBalChkStopDelivery')}
        checked={isLimited}
        style={{ marginTop: space.s }}
        onPress={() => {
          setLimited(!isLimited);
          // Hiding the inputs is not what empties the form, so both amounts are cleared here.
          setValue('min_balance', null);
          setValue('warning_min_balance', null);
        }}
      />
      {isLimited && (
        <>
          <RenderFormInputField
            control={control}
            name="warning_min_balance"
            label={t('customer.warningMinBalance')}
            optional
            rules={[(limit) => warningLimitError(String(limit), String(getValues('min_balance')))]}
            // The only number pad with a minus sign.
            keyboardType="numeric"
            maxLength={10}
          />
          <Note>{t('message.warningMinBalNote')}</Note>
          <RenderFormInputField
            control={control}
            name="min_balance"
            label={t('customer.minBalance')}
            optional
            rules={[currencyWithSignNumber]}
            deps={['warning_min_balance']}
            keyboardType="numeric"
            maxLength={10}
          />
          <Note>{t('message.minBalNote1')}</Note>
          <Note>{t('message.minBalNote2')}</Note>
        </>
      )}
    </>
  );
}
