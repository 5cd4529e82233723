/*
 * Shows the customers of the round in the route params and leads the user through sending messages
 * in two steps: a sheet to choose the channel, then the window with the messages. A single state
 * value names the open step, so the two cannot be open together. The first step starts from the
 * button in the header or when the customer list calls onAllDelivered.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { LongTitle } from '../components/LongTitle';
import { useList } from '../components/list/useList';
import { useText } from '../core/i18n';
import { dateHFormat } from '../core/Lib/dates';
import type { DeliveryRound, ScreenProps } from '../core/routes';
import { dispatch } from '../core/store';
import { CustomersOrderList } from './CustomersOrderList';
import { getCustomersOrderToBeDeliveryActions } from './deliveryActions';
import { ChannelSheet } from './messages/ChannelSheet';
import { DeliveryMessages } from './messages/DeliveryMessages';
import { SendByButton } from './messages/SendByButton';
import { MORNING } from './shifts';

type Window = 'channels' | 'messages';

/** The customers of one date and shift, in the order of the round. */
export default function V2DeliveryList({ route: { params: round } }: ScreenProps<'v2DeliveryList'>) {
  const t = useText();
  const navigation = useNavigation();
  // Reloads after changes on other screens, such as a leave, a schedule, a rate or a payment. Selected customers stay selected.
  const list = useList((_, isBGCall) => getCustomersOrderToBeDeliveryActions(round, isBGCall), { goesBack: true });
  // Clears the selection of the previous round.
  useEffect(() => dispatch({ type: 'HANDLE_SELECT_ALL_FOR_DELIVERY', customerIds: [], isCheckedSelectAll: false }), []);
  const [channel, setChannel] = useState<DeliveryRound['whatsappType']>('');
  const [window, setWindow] = useState<Window>();
  // Memoised because the header effect depends on it. A new function on each render would set the
  // header options again after each render.
  const chooseChannel = useCallback(() => setWindow('channels'), []);
  const close = () => setWindow(undefined);

  // A shift other than MORNING gets the evening label.
  const title = `${t(round.shift === MORNING ? 'label.morn' : 'label.even')} ${dateHFormat(round.orderDate)}`;
  useEffect(
    () => navigation.setOptions({ title, headerTitle: LongTitle, headerRight: () => <SendByButton onPress={chooseChannel} /> }),
    [navigation, title, chooseChannel],
  );

  return (
    <>
      <CustomersOrderList round={round} list={list} onAllDelivered={chooseChannel} />
      <ChannelSheet
        visible={window === 'channels'}
        onClose={close}
        onChoose={(chosen) => {
          // React applies both updates in one render, so the messages open with the chosen channel
          // already set, and the sheet closes because the window is no longer 'channels'.
          setChannel(chosen);
          setWindow('messages');
        }}
      />
      <DeliveryMessages visible={window === 'messages'} onClose={close} round={round} whatsappType={channel} />
    </>
  );
}
