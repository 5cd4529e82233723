/*
 * Offers the payment modes of an area as a form in which exactly one can be chosen. The choice is
 * local until it is submitted, and a successful save tells the list to refresh.
 */
import { useState } from 'react';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { FormSheet } from '../../components/form/FormSheet';
import { textOf, useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { AreaWindowProps } from './AreaLinksWindow';
import { selectPaymentMethod } from './areaActions';

/** The values for the service. Each one is also the last part of its text key. */
const paymentMethodArr = ['cod', 'pg', 'both'];

/** Chooses how single orders are paid in an area. */
export function PaymentModeWindow({ area, visible, onClose, onSaved }: AreaWindowProps) {
  const t = useText();
  // The area gives only the first value. A later change of `area` in the same mounted window
  // wouldn't move the choice, so the window has to be mounted anew for another area.
  const [paymentMethod, choose] = useState(area.onetime_order_payment_mode);

  async function save() {
    const { success, message } = await selectPaymentMethod({ locationId: area.id, paymentMethod });
    showSnackbarMessage({ message, isError: !success, smallLength: true });
    // After a failure the sheet stays open with the choice intact, so the user can submit again.
    // The message has been shown by then in either case.
    if (!success) return;
    onSaved();
    onClose();
  }

  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title={t('estore.label.selectPaymentMethod')}
      closeTitle={t('btn.close')}
      submitTitle={t('btn.save')}
      onSubmit={save}
    >
      {paymentMethodArr.map((mode) => (
        <CheckBoxInput
          key={mode}
          title={textOf('estore.paymentMode', mode)}
          checked={mode === paymentMethod}
          onPress={() => choose(mode)}
        />
      ))}
    </FormSheet>
  );
}
