import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useList } from '../components/useList';
import { useText } from '../core/i18n';
import { dateHFormat } from '../core/Lib/dates';
import { getValueFromLocalStorage, localStorageKeys, removeToLocalStorage } from '../core/Lib/deviceStorage';
import type { DeliveryRound, ScreenProps } from '../core/routes';
import { useDueChanges } from '../customers/useDueChanges';
import { CustomersOrderList } from './CustomersOrderList';
import { getCustomersOrderToBeDeliveryActions } from './deliveryActions';
import { SendByWhatsappCom } from './messages/SendByWhatsappCom';
import { SendmsgWindow } from './messages/SendmsgWindow';
import { SendViaWindow } from './messages/SendViaWindow';
import { MORNING } from './shifts';

type Window = 'channels' | 'messages';

/** The customers of one date and shift, in the order of the round. */
export default function V2DeliveryList({ route: { params: round } }: ScreenProps<'v2DeliveryList'>) {
  const t = useText();
  const navigation = useNavigation();
  const list = useList(() => getCustomersOrderToBeDeliveryActions(round), { goesBack: true });
  const [channel, setChannel] = useState<DeliveryRound['whatsappType']>('');
  const [window, setWindow] = useState<Window>();
  const chooseChannel = useCallback(() => setWindow('channels'), []);
  const close = () => setWindow(undefined);

  const title = `${t(round.shift === MORNING ? 'label.morn' : 'label.even')} ${dateHFormat(round.orderDate)}`;
  useEffect(
    () => navigation.setOptions({ title, headerRight: () => <SendByWhatsappCom onPress={chooseChannel} /> }),
    [navigation, title, chooseChannel],
  );

  useDueChanges(list.refresh);
  const refresh = useRef(list.refresh);
  refresh.current = list.refresh;
  useFocusEffect(
    useCallback(() => {
      void reloadIfAsked(() => refresh.current());
    }, []),
  );

  return (
    <>
      <CustomersOrderList round={round} list={list} onAllDelivered={chooseChannel} />
      <SendViaWindow
        visible={window === 'channels'}
        onClose={close}
        onChoose={(chosen) => {
          setChannel(chosen);
          setWindow('messages');
        }}
      />
      <SendmsgWindow visible={window === 'messages'} onClose={close} round={round} whatsappType={channel} />
    </>
  );
}

/** The profile of a customer leaves a note for the way back, since what it changes shows here. */
async function reloadIfAsked(reload: () => void) {
  const key = localStorageKeys.DELIVERY_PAGE_BACK;
  if ((await getValueFromLocalStorage({ key })) === undefined) return;
  await removeToLocalStorage({ key });
  reload();
}
