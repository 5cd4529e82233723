import { useEffect, useRef } from 'react';
import { t } from '../core/i18n';
import { showAlert } from '../core/messages';
import { type LocationFailure, location, type Position } from '../platform/location';
import { permissions } from '../platform/permissions';

const reasons = {
  denied: 'gps.notGranted',
  unavailable: 'gps.posUnavailable',
  timeout: 'gps.chkGpsWorking',
  noService: 'gps.gPlayNotInstall',
  off: 'gps.gpsNotAvailable',
} as const satisfies Record<LocationFailure, string>;

/** Asks the phone where it is; when it can't tell, the user learns why and may try again. */
export function usePosition(onFound: (position: Position) => void) {
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  async function look() {
    const found = await location.now();
    // It may take a while: who has left meanwhile wants neither the place nor the reason.
    if (!isShown.current) return;
    if (typeof found !== 'string') return onFound(found);
    showAlert({
      title: t('gps.gpsFailed'),
      message: t(reasons[found]),
      buttons: [
        { text: t('btn.cancel'), cancel: true },
        { text: t('btn.retry'), onPress: () => setTimeout(ask, 1000) },
      ],
    });
  }

  async function ask() {
    await permissions.request('location');
    await look();
  }

  /** For a question that the user did not start: who has refused for good is only told where to change it. */
  async function askUnlessBlocked() {
    if ((await permissions.request('location')) !== 'blocked') return look();
    if (isShown.current) showAlert({ title: t('gps.alwaysDenied'), message: t('gps.enableGpsSetting') });
  }

  return { ask, askUnlessBlocked };
}
