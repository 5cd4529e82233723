import { useEffect } from 'react';
import { navigationRef } from '../core/navigation';
import { receivePushMessages } from '../notifications/receivePushMessages';

/** Starts push messages once there is a screen, since a tapped message has to open another one. */
export function PushNotification() {
  useEffect(() => {
    let stop: (() => void) | undefined;
    // Async, so that an error doesn't reach the app, which works without push messages.
    const start = async () => {
      stop = receivePushMessages();
    };
    const stopWaiting = navigationRef.addListener('ready', () => void start());
    if (navigationRef.isReady()) void start();
    return () => {
      stopWaiting();
      stop?.();
    };
  }, []);
  return null;
}
