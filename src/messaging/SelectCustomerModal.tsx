/*
 * Shows a searchable list of customers with ticks in a sheet, and hands the ticked ids to the
 * caller on submit. The caller owns both the loaded list and the stored choice; only the ticks in
 * progress live here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../components/Button';
import { TickList } from '../components/list/TickList';
import type { LoadedList } from '../components/list/useList';
import { Sheet } from '../components/window/Sheet';
import { useText } from '../core/i18n';
import { useAddresses } from '../customers/useAddresses';
import type { Recipient } from './freeMessage';

type Props = {
  visible: boolean;
  onClose: () => void;
  list: LoadedList & { rows: Recipient[] };
  chosenIds: number[];
  onSubmit: (ids: number[]) => void;
};

/** Chooses the recipients of a free message, once the user submits. */
export function SelectCustomerModal({ visible, onClose, list, chosenIds, onSubmit }: Props) {
  const t = useText();
  // Turns the recipients into rows with a name and a subtitle, as the tick list shows them.
  const customers = useAddresses(list.rows);
  // `chosenIds` is only the starting value. Ticks don't reach the caller before the submit, so
  // closing the sheet otherwise leaves the earlier choice untouched.
  const [ticked, setTicked] = useState(chosenIds);
  return (
    <Sheet
      visible={visible}
      plain
      height={0.95}
      closeOnTap={false}
      onClose={onClose}
      title={t('label.customerList')}
      hasCross
      footer={
        <Button
          title={t('btn.submitbtn')}
          onPress={() => {
            onSubmit(ticked);
            onClose();
          }}
          style={styles.fill}
        />
      }
    >
      <TickList
        list={list}
        rows={customers}
        textsOf={({ name, subtitle }) => ({ title: name, subtitle })}
        ticked={ticked}
        onChange={setTicked}
        all="every"
        placeholder={t('placeholder.searchByCustomerNameOrId')}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
