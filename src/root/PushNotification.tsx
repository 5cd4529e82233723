import { useEffect } from 'react';
import { navigationRef } from '../core/navigation';

/** Starts push messages once there is a screen, since a tapped message has to open another one. */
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
