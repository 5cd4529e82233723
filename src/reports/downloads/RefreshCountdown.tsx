/*
 * Counts down from 20 with one interval that lives as long as the component, then either reloads
 * by itself or leaves a button to press. A refresh, by timer or by button, resets the count first.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Button } from '../../components/Button';
import { Foot } from '../../components/Page';
import { useText } from '../../core/i18n';

const SECONDS = 20;

/** A countdown that refreshes the list while files are being prepared. Otherwise, it ends with a button to do so. */
export function RefreshCountdown({ hasPending, onRefresh }: { hasPending: boolean; onRefresh: () => void }) {
  const t = useText();
  const [timeLeft, setTimeLeft] = useState(SECONDS);
  const refresh = () => {
    setTimeLeft(SECONDS);
    onRefresh();
  };
  // Reads the latest timeLeft and hasPending although the interval is set up just once. At 1 it
  // restarts at 20 if files are pending, else it stops at 0. At 0 it keeps checking, so a later
  // hasPending still triggers a refresh.
  const tick = useEffectEvent(() => {
    if (timeLeft > 1) setTimeLeft(timeLeft - 1);
    else if (hasPending) refresh();
    else setTimeLeft(0);
  });
  useEffect(() => {
    const timer = setInterval(tick, 1000);
    return () => clearInterval(timer);
  }, []);
  return (
    <Foot>
      {timeLeft > 0 ? (
        <Button
          look="quiet"
          disabled
          title={t('label.pleaseWaitSec', { timeLeft })}
          icon={{ family: 'FontAwesome', name: 'rotate-right' }}
        />
      ) : (
        <Button title={t('label.refresh')} onPress={refresh} />
      )}
    </Foot>
  );
}
