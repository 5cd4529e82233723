import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../components/Button';
import { Sheet } from '../components/window/Sheet';
import { useText } from '../core/i18n';
import { CustomerTicks } from '../customers/CustomerTicks';

type Props = { visible: boolean; onClose: () => void; chosenIds: number[]; onSubmit: (ids: number[]) => void };

/** Chooses the recipients of a free message, once the user submits. */
export function SelectCustomerModal({ visible, onClose, chosenIds, onSubmit }: Props) {
  const t = useText();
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
      <CustomerTicks ticked={ticked} onChange={setTicked} all="every" />
    </Sheet>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
