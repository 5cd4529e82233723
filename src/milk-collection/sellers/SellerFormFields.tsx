import type { ReactNode } from 'react';
import type { Control } from 'react-hook-form';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { integerNumber, mobileNumber, nameRules, required } from '../../components/form/validators';
import { useText } from '../../core/i18n';
import type { SellerForm } from './useSellerForm';

type Props = {
  control: Control<SellerForm>;
  /** Whether the code is required. If a new seller has none, the service assigns one. */
  needsCode: boolean;
  /** The seller has no mobile number, so the field can't be edited. */
  hasNoMobile?: boolean;
  /** Shows below the mobile number. */
  children?: ReactNode;
};

/** The personal data of a new or existing seller. */
export function SellerFormFields({ control, needsCode, hasNoMobile = false, children }: Props) {
  const t = useText();
  const labels = {
    name: t('collection.label.sellerName'),
    mobile: t('collection.label.mobileNo'),
    code: t('collection.label.sellerCode'),
    address: t('collection.label.address'),
  };
  return (
    <>
      <RenderFormInputField
        control={control}
        name="name"
        label={labels.name}
        placeholder={labels.name}
        rules={nameRules}
        maxLength={30}
        autoCapitalize="words"
        required
      />
      <RenderFormInputField
        control={control}
        name="mobile_no"
        label={labels.mobile}
        placeholder={labels.mobile}
        rules={[required, mobileNumber]}
        isPhone
        editable={!hasNoMobile}
        required
      />
      {children}
      <RenderFormInputField
        control={control}
        name="code"
        label={labels.code}
        placeholder={labels.code}
        rules={needsCode ? [required, integerNumber] : [integerNumber]}
        inputMode="numeric"
        maxLength={6}
        required={needsCode}
      />
      <RenderFormInputField
        control={control}
        name="address"
        label={labels.address}
        placeholder={labels.address}
        maxLength={50}
        autoCapitalize="words"
      />
    </>
  );
}
