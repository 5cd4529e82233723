import { useEffect, useEffectEvent, useState } from 'react';
import { Button } from '../../components/Button';
import { Foot } from '../../components/Page';
import { useText } from '../../core/i18n';

const SECONDS = 20;

type Props = { hasPending: boolean; list: { update: () => void; refresh: () => void } };

/** A countdown that updates the list while files are being prepared. Otherwise, it ends with a button to do so. */
export function RefreshCountdown({ hasPending, list }: Props) {
  const t = useText();
  const [timeLeft, setTimeLeft] = useState(SECONDS);
  const restart = (reload: () => void) => {
    setTimeLeft(SECONDS);
    reload();
  };
  const tick = useEffectEvent(() => {
    if (timeLeft > 1) setTimeLeft(timeLeft - 1);
    else if (hasPending) restart(list.update);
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
        <Button title={t('label.refresh')} onPress={() => restart(list.refresh)} />
      )}
    </Foot>
  );
}
