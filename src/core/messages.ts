import { t } from './i18n';
import { createSignal } from './signal';
import { store } from './store';
import { hasPressedAfter, touchedYSince } from './taps';

/** `danger`: the button deletes something, removes it or records it twice. */
type AlertButton = { text: string; cancel?: boolean; danger?: boolean; onPress?: () => unknown };
export type Alert = { title: string; message?: string; buttons?: AlertButton[]; dismissable?: boolean };
export type Snackbar = {
  message: string;
  isError: boolean;
  btnText: string;
  /** By default, successes show at the top and errors at the bottom. Set this where the message would cover something important. */
  isAtTop?: boolean;
  /** The lists that failed to load. The error closes once all of them have loaded. */
  lists?: string[];
  onPressCallback?: () => void;
};
type Shown<Kind> = Kind & { id: number };
type Floating = {
  alerts: Shown<Alert>[];
  snackbar?: Shown<Snackbar> & { since: number; touchedY: number };
  toast?: Shown<{ message: string }> & { since: number };
};

const BRIEF = 1500;
const LONG = 3500;
const AT_ONCE = 300;

/** The messages that the component `Messages` draws above every screen. */
export const floating = createSignal<Floating>({ alerts: [] });
const change = (next: Partial<Floating>) => floating.set({ ...floating.get(), ...next });

let lastId = 0;
const newId = () => ++lastId;

/** When the current screen or window opened, and the one before it. Messages don't cover the spot that the user has last touched since. */
let shownAt = 0;
let shownBefore = 0;

/** Whether the user has pressed something since the message appeared. */
const isOld = ({ since }: { since: number }) => hasPressedAfter(since);

/** Shows a question or a text in a dialog. Without `buttons`, there is one to close it. Returns the id for `closeAlert`. */
export function showAlert(alert: Alert) {
  const id = newId();
  change({ alerts: [...floating.get().alerts, { ...alert, id }] });
  return id;
}
export function closeAlert(id: number) {
  change({ alerts: floating.get().alerts.filter((alert) => alert.id !== id) });
}

type Question = { message: string; yes: string; onYes: () => unknown };

const ask = ({ message, yes, onYes }: Question, danger: boolean) =>
  showAlert({
    title: t('label.warning'),
    message,
    buttons: [
      { text: t('btn.cancel'), cancel: true },
      { text: yes, danger, onPress: onYes },
    ],
  });

/** Asks for confirmation before a step that deletes nothing, such as restoring a customer. */
export const askFirst = (question: Question) => ask(question, false);

/** Asks for confirmation before something is deleted or removed. `whom` names the person or thing. */
export const askToDelete = ({
  whom,
  message = t('message.warningDeleteMsg'),
  yes = t('btn.yesDelete'),
  onYes,
}: Partial<Question> & { whom: string; onYes: Question['onYes'] }) => ask({ message: `${whom}\n${message}`, yes, onYes }, true);

type SnackbarOptions = Partial<Omit<Snackbar, 'lists'>> & {
  /** Stays until the user acts. */
  isInfinite?: boolean;
  /** Closes sooner than other messages. */
  smallLength?: boolean;
  /** The list that failed to load. */
  list?: string;
  delay?: number;
};

export function showSnackbarMessage({ delay = 0, ...options }: SnackbarOptions) {
  const since = performance.now();
  // Without a delay, show it now: a timer would let another message in first.
  if (delay > 0) setTimeout(() => showSnackbar(options, since), delay);
  else showSnackbar(options, since);
}

function showSnackbar({ message = '', smallLength, isError = false, isInfinite = false, list, ...rest }: SnackbarOptions, since: number) {
  // The service may send no text.
  if (!message) return;
  // A success message of an earlier step would look like the result of the last one.
  closeOldSuccess();
  const { snackbar: held } = floating.get();
  let text = message;
  if (held?.isError && isError) {
    // While an error of the current step shows, it is not repeated, and errors about lists that failed to load are left out.
    if (!isOld(held) && (list || held.message.includes(message))) {
      if (list && held.lists) change({ snackbar: { ...held, lists: [...held.lists, list] } });
      return;
    }
    // The app reports why a request failed, and the screen what that means for the user: both go into one message.
    if (since - held.since < AT_ONCE && !message.includes(held.message)) text = `${held.message}\n${message}`;
  } else if (held && held.isError !== isError) {
    // An error and a success show side by side: the success becomes a toast, whichever came first.
    if (isError) showToast(held.message);
    else if (held.since > since) return showToast(message);
  }
  const id = newId();
  const lists = list ? [list] : undefined;
  change({ snackbar: { id, since, touchedY: touchedYSince(shownAt), message: text, isError, btnText: t('btn.close'), lists, ...rest } });
  if (!isInfinite) setTimeout(() => closeSnackbar(id), smallLength ? BRIEF : LONG);
}

export function closeSnackbar(id: number) {
  if (floating.get().snackbar?.id === id) change({ snackbar: undefined });
}

function closeOldSuccess() {
  const { snackbar, toast } = floating.get();
  if (snackbar && !snackbar.isError && isOld(snackbar)) change({ snackbar: undefined });
  if (toast && isOld(toast)) change({ toast: undefined });
}

/** Call after a successful request that began at `begunAt`. If it belongs to the user's last step, errors of earlier steps close. */
export function closeOldError(begunAt: number) {
  const { snackbar } = floating.get();
  if (snackbar?.isError && isOld(snackbar) && !hasPressedAfter(begunAt)) change({ snackbar: undefined });
}

/** Call when a list has loaded. Closes the error about it, unless other lists are still missing. */
export function closeLoadError(list: string) {
  const { snackbar } = floating.get();
  if (!snackbar?.lists?.includes(list)) return;
  const lists = snackbar.lists.filter((one) => one !== list);
  change({ snackbar: lists.length > 0 ? { ...snackbar, lists } : undefined });
}

/**
 * Call when another screen or window shows. If the user has opened it, this closes the success message of the previous step, and the error
 * about data that the previous screen failed to load. Before the sign-in, it closes every error. If the app itself has changed the screen,
 * such as after saving a form, the messages stay.
 */
export function noteScreenChange() {
  // A screen that closes untouched, such as a form that failed to load, leads back to the button that opened it. Messages have to keep
  // off that button, so its touch must count again.
  if (touchedYSince(shownAt) === 0) shownAt = shownBefore;
  else [shownBefore, shownAt] = [shownAt, performance.now()];
  closeOldSuccess();
  const { snackbar } = floating.get();
  const isSignedIn = store.getState().user.user.loggedIn;
  if (snackbar && isOld(snackbar) && (snackbar.lists || !isSignedIn)) change({ snackbar: undefined });
}

export function showToast(message?: string) {
  if (!message) return;
  closeOldSuccess();
  const id = newId();
  change({ toast: { id, message, since: performance.now() } });
  const leave = () => {
    const { toast, snackbar } = floating.get();
    if (toast?.id !== id) return;
    // Stay beside an error of the same step. On its own, the error would read as if the step had failed.
    if (snackbar?.isError && !isOld(snackbar)) setTimeout(leave, AT_ONCE);
    else change({ toast: undefined });
  };
  setTimeout(leave, LONG);
}
