import { useState } from 'react';
import { FormSheet } from '../components/form/FormSheet';
import { TickList } from '../components/list/TickList';
import { useList } from '../components/list/useList';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { useAppSelector } from '../core/store';
import { getCustomersActions } from '../customers/customerActions';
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
  const customers = useAppSelector((state) => state.customers.customers);
  const [ticked, setTicked] = useState(chosenIds);
  const list = useList(getCustomersActions, { isHeld: customers.length > 0 });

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
      disabled={list.status === 'loading'}
    >
      <TickList
        list={list}
        rows={customers}
        textsOf={({ name, address }) => ({ title: name, subtitle: address })}
        ticked={ticked}
        onChange={setTicked}
        all="found"
        placeholder={t('placeholder.searchByCustomerNameOrId')}
      />
    </FormSheet>
  );
}
