import { useEffect } from 'react';
import { navigationRef } from '../core/navigation';

/** Push messages wait for the first screen: nobody needs them before, and a tapped one has nowhere to lead. */
export function PushNotification() {
  useEffect(() => {
    let stop: (() => void) | undefined;
    let ended = false;
    const start = async () => {
      const { receivePushMessages } = await import('../notifications/receivePushMessages');
      if (!ended) stop = receivePushMessages();
    };
    const stopWaiting = navigationRef.addListener('ready', () => void start());
    if (navigationRef.isReady()) void start();
    return () => {
      ended = true;
      stopWaiting();
      stop?.();
    };
  }, []);
  return null;
}
