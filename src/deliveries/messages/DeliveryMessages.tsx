import { FlashList } from '@shopify/flash-list';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { CheckBoxInput } from '../../components/CheckBoxInput';
import { NoData } from '../../components/NoData';
import { Sheet } from '../../components/Sheet';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { DeliveryRound } from '../../core/routes';
import { useAppSelector } from '../../core/store';
import { color, space } from '../../core/theme';
import { MessageProgress } from '../../messaging/MessageProgress';
import { getShareMsg } from '../deliveryActions';
import { sendBy } from './messageChannels';

type Props = { visible: boolean; onClose: () => void; round: DeliveryRound; whatsappType: DeliveryRound['whatsappType'] };

/** Tells the delivered customers what they got, one with each press: the phone's own apps send no more at once. */
export function DeliveryMessages({ visible, onClose, round, whatsappType }: Props) {
  const t = useText();
  const rows = useAppSelector((state) => state.customersAndOrder.customersAndOrder);
  const delivered = useMemo(() => rows.filter((row) => row.order_placed), [rows]);
  const [chosen, setChosen] = useState<number[]>([]);
  const [total, setTotal] = useState(0);
  const [isAll, setAll] = useState(false);
  const [isSending, setSending] = useState(false);
  // A delivery may have been cancelled since its customer was chosen.
  const offered = new Set(delivered.map(({ id }) => id));
  const selection = chosen.filter((id) => offered.has(id));
  const isChosen = new Set(selection);

  function choose(ids: number[]) {
    setChosen(ids);
    setTotal(ids.length);
  }
  const toggle = (id: number) => choose(isChosen.has(id) ? selection.filter((one) => one !== id) : [...selection, id]);
  function toggleAll() {
    choose(isAll ? [] : delivered.map(({ id }) => id));
    setAll(!isAll);
  }

  async function send() {
    const next = delivered.find(({ id }) => id === selection[0]);
    if (!next || !whatsappType) return;
    setSending(true);
    const { success, message } = await getShareMsg({ shift: round.shift, date: round.orderDate, customer_id: next.id });
    setSending(false);
    if (!message) return;
    if (!success) return showSnackbarMessage({ message, isError: true, isInfinite: true, delay: 200 });
    void sendBy(whatsappType, next.mobile_no, message, () => setChosen((held) => held.filter((id) => id !== next.id)));
  }

  const footer = (
    <View style={styles.foot}>
      <MessageProgress totalRemaining={selection.length} totalMessages={total} />
      <View style={styles.buttons}>
        <Button
          look="plain"
          title={`${t('label.selectAll')} (${selection.length})`}
          icon={{ name: isAll ? 'check-box' : 'check-box-outline-blank' }}
          aria-checked={isAll}
          accessibilityRole="checkbox"
          disabled={isSending}
          onPress={toggleAll}
          style={styles.button}
        />
        <Button title={t('btn.sendMessage')} loading={isSending} disabled={selection.length === 0} onPress={send} style={styles.button} />
      </View>
    </View>
  );
  return (
    <Sheet visible={visible} plain height={0.98} onClose={onClose} title={t('label.sendDeliveryMessage')} hasCross footer={footer}>
      {delivered.length === 0 ? (
        <NoData text={t('message.sendDelMessageNoContent')} />
      ) : (
        <FlashList
          data={delivered}
          extraData={chosen}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item: { id, name } }) => (
            <CheckBoxInput title={name} checked={isChosen.has(id)} onPress={() => toggle(id)} style={styles.row} />
          )}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  foot: { flex: 1, gap: space.s },
  buttons: { flexDirection: 'row', gap: space.s },
  button: { flex: 1, paddingHorizontal: space.xs },
  row: { paddingHorizontal: space.m, borderBottomWidth: 1, borderColor: color.hair },
});
