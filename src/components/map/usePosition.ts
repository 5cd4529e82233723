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

/** Asks the phone where it is; when it can't tell, the user learns why and may try again. */
export function usePosition(onFound: (position: Position) => void) {
  const ways = useRef(0);
  /** Another way to the place: what was asked for before comes too late. Tells whether this one is still the last. */
  function begin() {
    const mine = ++ways.current;
    return () => mine === ways.current;
  }
  // Who has left wants neither the position nor the reason.
  useEffect(
    () => () => {
      ways.current++;
    },
    [],
  );

  async function ask(tellsBlocked = false) {
    const isWanted = begin();
    const permission = await permissions.request('location');
    const isBlocked = tellsBlocked && permission === 'blocked';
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
    /** For a question that the user did not start: who has refused for good is only told where to change it. */
    askUnlessBlocked: () => ask(true),
  };
}
