/*
 * Watches the error state in the store, shows an error that appears there, and then clears it.
 * Clearing changes the state and runs the effect again, which stops at once because no error is
 * set. The component itself draws nothing.
 */
import { useEffect } from 'react';
import { logout } from '../core/authActions';
import { t } from '../core/i18n';
import { openStorePage } from '../core/Lib/links';
import { floating, showAlert, showSnackbarMessage } from '../core/messages';
import { reset } from '../core/navigation';
import type { ErrorState } from '../core/slices/errorState';
import { dispatch, useAppSelector } from '../core/store';
import { exitApp } from '../platform/backButton';
import { device } from '../platform/device';

/** Shows the pending error once, as an alert or a message. */
export function ErrorHandler() {
  const pending = useAppSelector((state) => state.errorState);
  useEffect(() => {
    if (!pending.error) return;
    show(pending);
    // Without this reset, the error would stay pending and show again on the next mount.
    dispatch({ type: 'RESET_ERROR_ON_PAGE' });
  }, [pending]);
  return null;
}

function show({ typeOf, title, message = '', list }: ErrorState) {
  switch (typeOf) {
    case 'updateRequired':
      // Parallel requests all report the outdated version.
      if (floating.get().alerts.some((shown) => shown.title === title)) return;
      return showAlert({
        title: title ?? '',
        message,
        dismissable: false,
        buttons: [
          { text: t('btn.update'), onPress: () => openStorePage(device.bundleId) },
          { text: t('btn.exitApp'), cancel: true, onPress: exitApp },
        ],
      });
    // The login screen opens only after `logout` has finished; the message doesn't wait for that.
    case 'loggedOut':
      void logout().then(() => reset('login'));
      return showSnackbarMessage({ message, delay: 200 });
    case 'toast':
      return showSnackbarMessage({ message, isError: true, isInfinite: true, list, delay: 200 });
    // Unlike a toast, this names the source: "Orders : Not found", or "Error : Not found" without
    // a title.
    default:
      return showSnackbarMessage({ message: `${title || 'Error'} : ${message}`, isError: true, isInfinite: true, list, delay: 200 });
  }
}
