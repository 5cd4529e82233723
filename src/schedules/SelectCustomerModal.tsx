/*
 * Holds the ticks in its own state and hands them to the parent only when the user continues, so
 * the parent's selection stays as it was until then.
 */
import { useState } from 'react';
import { FormSheet } from '../components/form/FormSheet';
import { useText } from '../core/i18n';
import { showAlert } from '../core/messages';
import { CustomerTicks } from '../customers/CustomerTicks';

const MAX_CUSTOMERS = 20;

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The customers that are ticked initially. */
  chosen: number[];
  onChoose: (ids: number[]) => void;
};

/** Lets the user choose up to 20 customers. Closing it without "Continue" changes nothing. */
export function SelectCustomerModal({ visible, onClose, chosen, onChoose }: Props) {
  const t = useText();
  // `chosen` is read only on mount; a later change of it does not alter the ticks.
  const [ticked, tick] = useState(chosen);

  function goOn() {
    // Exactly 20 ticks pass. With 21 the alert appears, `onChoose` is not called, and the window
    // stays open with its ticks.
    if (ticked.length > MAX_CUSTOMERS)
      return showAlert({ title: t('message.alert'), message: t('message.maxCustomersSelectionMsz'), buttons: [{ text: 'Okay' }] });
    onChoose(ticked);
    onClose();
  }

  return (
    <FormSheet
      visible={visible}
      onClose={onClose}
      title={t('label.selectCustomers')}
      height={0.95}
      plain
      submitTitle={`${t('btn.continue').toUpperCase()} (${ticked.length})`}
      onSubmit={goOn}
      closeTitle={t('btn.close').toUpperCase()}
    >
      <CustomerTicks ticked={ticked} onChange={tick} />
    </FormSheet>
  );
}
