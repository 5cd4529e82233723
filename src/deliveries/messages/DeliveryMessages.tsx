/*
 * Lists the customers of a round whose order is placed and sends each of them a text through the
 * chosen app. The store's rows are narrowed to the delivered ones, and their ids go into a send
 * queue that decides both which boxes are ticked and who comes next. Pressing the button in the
 * foot fetches the text for the first queued id, opens the app with it and hands over a callback
 * that notes the customer as sent.
 */
import { FlashList } from '@shopify/flash-list';
import { useMemo, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { ListCell } from '../../components/list/ListCell';
import { NoData } from '../../components/list/NoData';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { DeliveryRound } from '../../core/routes';
import { useAppSelector } from '../../core/store';
import { color, space } from '../../core/theme';
import { SendFoot } from '../../messaging/SendFoot';
import { useSendQueue } from '../../messaging/useSendQueue';
import { getShareMsg } from '../deliveryActions';
import { sendBy } from './messageChannels';

type Props = { visible: boolean; onClose: () => void; round: DeliveryRound; whatsappType: DeliveryRound['whatsappType'] };

/** Sends customers a message about their delivery. Each press sends one, since the phone's apps can't send several at once. */
export function DeliveryMessages({ visible, onClose, round, whatsappType }: Props) {
  const t = useText();
  const rows = useAppSelector((state) => state.customersAndOrder.customersAndOrder);
  // Keeps the same array until the store's rows change, so ticking a box gives the list no new
  // data.
  const delivered = useMemo(() => rows.filter((row) => row.order_placed), [rows]);
  const queue = useSendQueue(delivered.map(({ id }) => id));
  // `send` waits for the server, and the `visible` it closed over stays that of the render in
  // which it was pressed. The ref is renewed at each render, so it tells whether the sheet is open
  // now.
  const isOpen = useRef(visible);
  isOpen.current = visible;

  async function send() {
    // With the queue [7, 9] this finds customer 7. An empty queue gives undefined, as does an id
    // whose row is no longer delivered, and then nothing is sent.
    const next = delivered.find(({ id }) => id === queue.ids[0]);
    // An empty `whatsappType` means that no channel was chosen. The check also narrows the type to
    // what `sendBy` accepts.
    if (!next || !whatsappType) return;
    const { success, message } = await getShareMsg({ shift: round.shift, date: round.orderDate, customer_id: next.id });
    // Once the user has closed the sheet, no other app should open.
    if (!message || !isOpen.current) return;
    // `message` has two roles: the text for the customer after a success, the error for the user
    // after a failure. So a failure must leave here, or the error would go to the customer.
    if (!success) return showSnackbarMessage({ message, isError: true, isInfinite: true, delay: 200 });
    // The id is fixed before the app opens, so the callback notes this customer even if the user
    // has changed the queue meanwhile.
    void sendBy(whatsappType, next.mobile_no, message, () => queue.noteSent(next.id));
  }

  // `extraData` is needed because `data` stays the same when a box is ticked. Without it the list
  // would not draw the rows again, and the ticks would be out of date.
  return (
    <Sheet
      visible={visible}
      plain
      height={0.98}
      onClose={onClose}
      title={t('label.sendDeliveryMessage')}
      hasCross
      footer={<SendFoot queue={queue} title={t('btn.sendMessage')} onSend={send} />}
    >
      {delivered.length === 0 ? (
        <NoData text={t('message.sendDelMessageNoContent')} />
      ) : (
        <FlashList
          CellRendererComponent={ListCell}
          data={delivered}
          extraData={queue.ids}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item: { id, name } }) => (
            <CheckBoxInput title={name} checked={queue.ids.includes(id)} onPress={() => queue.toggle(id)} style={styles.row} />
          )}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({ row: { paddingHorizontal: space.m, borderBottomWidth: 1, borderColor: color.hair } });
