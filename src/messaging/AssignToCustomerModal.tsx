import { useState } from 'react';
import { FormSheet } from '../components/form/FormSheet';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { useAppSelector } from '../core/store';
import { CustomerTicks } from '../customers/CustomerTicks';
import { sendSmsToCustomers } from './smsActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The ids that the service has stored. */
  chosenIds: number[];
  onSaved: (ids: number[]) => void;
};

/** Chooses the customers who get an SMS about their deliveries. */
export function AssignToCustomerModal({ visible, onClose, chosenIds, onSaved }: Props) {
  const t = useText();
  const isEmpty = useAppSelector((state) => state.customers.customers.length === 0);
  const [ticked, setTicked] = useState(chosenIds);

  async function save() {
    const { recipientIds } = await sendSmsToCustomers(ticked);
    if (!recipientIds) return;
    showToast(t('message.recordsUpdated'));
    onSaved(recipientIds);
    onClose();
  }

  return (
    <FormSheet
      visible={visible}
      plain
      height={0.95}
      onClose={onClose}
      title={`${t('label.customerList')} (${t('label.selected')}: ${ticked.length})`}
      submitTitle={t('btn.saveAndContinue')}
      onSubmit={save}
      // "Select All" would untick everybody before the customers have loaded.
      disabled={isEmpty}
    >
      <CustomerTicks ticked={ticked} onChange={setTicked} all="found" />
    </FormSheet>
  );
}
