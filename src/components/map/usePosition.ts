import { useEffect, useRef } from 'react';
import { t } from '../../core/i18n';
import { showAlert } from '../../core/messages';
import { type LocationFailure, location, type Position } from '../../platform/location';
import { permissions } from '../../platform/permissions';

const reasons = {
  denied: 'gps.notGranted',
  unavailable: 'gps.posUnavailable',
  timeout: 'gps.chkGpsWorking',
  noService: 'gps.gPlayNotInstall',
  off: 'gps.gpsNotAvailable',
} as const satisfies Record<LocationFailure, string>;

/** Finds the phone's position. If that fails, an alert says why and offers to retry. */
export function usePosition(onFound: (position: Position) => void) {
  const lookups = useRef(0);
  /** Begins a new lookup, which makes earlier ones obsolete. Returns a function that tells whether this one is still the latest. */
  function begin() {
    const mine = ++lookups.current;
    return () => mine === lookups.current;
  }
  // If the user has left the map, ignore the result and show no alert.
  useEffect(
    () => () => {
      lookups.current++;
    },
    [],
  );

  async function ask(isAutomatic = false) {
    const isWanted = begin();
    const permission = await permissions.request('location');
    const isBlocked = isAutomatic && permission === 'blocked';
    const found = isBlocked ? undefined : await location.now();
    if (!isWanted()) return;
    if (!found) return showAlert({ title: t('gps.alwaysDenied'), message: t('gps.enableGpsSetting') });
    if (typeof found !== 'string') return onFound(found);
    showAlert({
      title: t('gps.gpsFailed'),
      message: t(reasons[found]),
      buttons: [
        { text: t('btn.cancel'), cancel: true },
        { text: t('btn.retry'), onPress: () => setTimeout(() => isWanted() && ask(), 1000) },
      ],
    });
  }

  return {
    begin,
    ask: () => ask(),
    /** For a lookup that the user did not start. If they have blocked the permission, an alert only says where to change that. */
    askUnlessBlocked: () => ask(true),
  };
}
