import { useState } from 'react';
import { Button } from '../components/Button';
import { SheetButtons } from '../components/ButtonRow';
import { CancelButton } from '../components/CancelButton';
import { Sheet } from '../components/Sheet';
import { TickList } from '../components/TickList';
import { useText } from '../core/i18n';
import { showAlert } from '../core/messages';
import { useActiveCustomers } from '../customers/useActiveCustomers';

const MOST = 20;
const idle = () => undefined;
/** They come from the store, which needs no load of its own. */
const held = { status: 'ready', refresh: idle, reload: idle, loadMore: idle } as const;

type Props = {
  visible: boolean;
  onClose: () => void;
  /** Ticked at first. */
  chosen?: number[];
  onChoose: (ids: number[]) => void;
};

/** Ticks up to 20 customers. Closed without Continue, it changes nothing. */
export function SelectCustomerModal({ visible, onClose, chosen = [], onChoose }: Props) {
  const t = useText();
  const customers = useActiveCustomers();
  const [ticked, tick] = useState(chosen);

  function goOn() {
    if (ticked.length > MOST)
      return showAlert({ title: t('message.alert'), message: t('message.maxCustomersSelectionMsz'), buttons: [{ text: 'Okay' }] });
    onChoose(ticked);
    onClose();
  }

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      closeOnTap={false}
      title={t('label.selectCustomers')}
      hasCross
      height={0.95}
      plain
      footer={
        <SheetButtons>
          <CancelButton title={t('btn.close').toUpperCase()} onPress={onClose} />
          <Button title={`${t('btn.continue').toUpperCase()} (${ticked.length})`} onPress={goOn} />
        </SheetButtons>
      }
    >
      <TickList
        list={held}
        rows={customers}
        textsOf={({ name }) => ({ title: name })}
        ticked={ticked}
        onChange={tick}
        placeholder={t('placeholder.searchByCustomerNameOrId')}
      />
    </Sheet>
  );
}
