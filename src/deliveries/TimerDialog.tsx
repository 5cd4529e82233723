import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CancelButton } from '../components/window/CancelButton';
import { Dialog } from '../components/window/Dialog';
import { useText } from '../core/i18n';
import { closeAlert, showAlert, showSnackbarMessage } from '../core/messages';
import type { DeliveryRound } from '../core/routes';
import { MessageProgress } from '../messaging/MessageProgress';
import { placeAllOrderAction } from './deliveryActions';
import { clockText, nextStep } from './deliveryProgress';
import { MORNING } from './shifts';

type Props = {
  round: DeliveryRound;
  /** The customers to deliver to. Changes after the opening are ignored. */
  customerIds: number[];
  reload: () => void;
  onClose: () => void;
  onDelivered: () => void;
};

/** Delivers to all selected customers as soon as it opens, and shows that the service is busy. */
export function TimerDialog({ round, customerIds, reload, onClose, onDelivered }: Props) {
  const t = useText();
  const [chosen] = useState(customerIds);
  const total = chosen.length;
  const [count, setCount] = useState(0);
  const [seconds, setSeconds] = useState(0);
  const isSent = useRef(false);
  const warning = useRef(0);

  const deliver = useEffectEvent(async () => {
    // React may run the effect twice, but must send the delivery only once.
    if (isSent.current) return;
    isSent.current = true;
    const { orderDate, shift, deliveryBoyId } = round;
    const wanted = { isMorning: shift === MORNING, orderDate, customerIds: chosen, deliveryBoyId };
    const { success, message } = await placeAllOrderAction(wanted);
    if (success) setCount(total);
    setTimeout(() => {
      onClose();
      if (success) {
        showSnackbarMessage({ message: t('message.delivered') });
        reload();
        onDelivered();
      } else if (message) showSnackbarMessage({ message, isError: true, isInfinite: true });
    }, 1000);
  });
  useEffect(() => {
    void deliver();
    const clock = setInterval(() => setSeconds((passed) => passed + 1), 1000);
    return () => {
      clearInterval(clock);
      // Closes the alert that asks the user to wait.
      closeAlert(warning.current);
    };
  }, []);
  useEffect(() => {
    const step = nextStep(count, total);
    const timer = step && setTimeout(() => setCount((shown) => Math.min(shown + 1, total)), step);
    return () => clearTimeout(timer);
  }, [count, total]);

  const waitText = `${t('label.pleaseWaitProcessing')} ${t('label.justAMoment')}`;
  function close() {
    // The dialog is about to close by itself. If the user left before that, the reload could replace the rows of the next round.
    if (count === total) return;
    const buttons = [{ text: t('btn.cancel'), cancel: true }];
    warning.current = showAlert({ title: t('label.warning'), message: waitText, buttons });
  }
  return (
    <Dialog visible onClose={close} title={t('label.deliveriesProcessing')}>
      <AppText kind="heading" align="center" style={styles.clock}>
        {clockText(seconds)}
      </AppText>
      <MessageProgress
        totalRemaining={count}
        totalMessages={total}
        title={t('label.remainingDeliveries')}
        showRemainingCountOnTop={false}
        showRemainingCountOnBottomCenter
        trackStyle={styles.track}
        thumbStyle={styles.thumb}
      />
      <AppText align="center">{t('label.pleaseWaitProcessing')}</AppText>
      <AppText align="center">{t('label.justAMoment')}</AppText>
      <View style={styles.foot}>
        <CancelButton title={t('btn.close')} onPress={close} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  clock: { fontVariant: ['tabular-nums'] },
  track: { height: 10 },
  thumb: { width: 0 },
  foot: { alignItems: 'flex-end' },
});
