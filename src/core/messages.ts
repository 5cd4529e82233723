import { t } from './i18n';
import { createSignal } from './signal';

export type AlertButton = { text: string; cancel?: boolean; onPress?: () => void };
export type Alert = { title: string; message?: string; buttons?: AlertButton[]; dismissable?: boolean };
export type Snackbar = { message: string; isError: boolean; isInfinite: boolean; btnText: string; onPressCallback?: () => void };

type Shown<Kind> = Kind & { id: number };
type Floating = { alerts: Shown<Alert>[]; snackbar?: Shown<Snackbar>; toast?: Shown<{ message: string }> };

const BRIEF = 1500;
const LONG = 3500;

/** What the host at the root of the app draws above every screen. */
export const floating = createSignal<Floating>({ alerts: [] });
const change = (next: Partial<Floating>) => floating.set({ ...floating.get(), ...next });

let lastId = 0;
const newId = () => ++lastId;

/** A question or a notice in a box of its own; without buttons it has one that closes it. */
export function showAlert(alert: Alert) {
  change({ alerts: [...floating.get().alerts, { ...alert, id: newId() }] });
}
export function closeAlert(id: number) {
  change({ alerts: floating.get().alerts.filter((alert) => alert.id !== id) });
}

/** Asks before a step that loses something. */
export const askFirst = ({ message, yes, onYes }: { message: string; yes: string; onYes: () => unknown }) =>
  showAlert({
    title: t('label.warning'),
    message,
    buttons: [
      { text: t('btn.cancel'), cancel: true },
      { text: yes, onPress: () => void onYes() },
    ],
  });

type SnackbarOptions = {
  message: string;
  isError?: boolean;
  /** Stays until the user acts. */
  isInfinite?: boolean;
  smallLength?: boolean;
  btnText?: string;
  onPressCallback?: () => void;
  delay?: number;
};

export function showSnackbarMessage({ delay = 0, smallLength, isError = false, isInfinite = false, ...rest }: SnackbarOptions) {
  const show = () => {
    const id = newId();
    change({ snackbar: { id, isError, isInfinite, btnText: t('btn.close'), ...rest } });
    if (!isInfinite) setTimeout(() => closeSnackbar(id), smallLength ? BRIEF : LONG);
  };
  // At once without a delay: a second message of the same moment must not slip in before it.
  if (delay > 0) setTimeout(show, delay);
  else show();
}
export function closeSnackbar(id: number) {
  if (floating.get().snackbar?.id === id) change({ snackbar: undefined });
}

export function showToast(message: string) {
  const id = newId();
  change({ toast: { id, message } });
  setTimeout(() => {
    if (floating.get().toast?.id === id) change({ toast: undefined });
  }, LONG);
}
