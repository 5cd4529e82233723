import { t } from './i18n';
import { createSignal } from './signal';
import { hasPressedAfter, touchedYSince } from './taps';

/** `danger`: it deletes something, takes it away or counts it twice. */
type AlertButton = { text: string; cancel?: boolean; danger?: boolean; onPress?: () => unknown };
export type Alert = { title: string; message?: string; buttons?: AlertButton[]; dismissable?: boolean };
export type Snackbar = {
  message: string;
  isError: boolean;
  btnText: string;
  /** True for an error where the foot has what people look at while they type, false for a success where buttons are at the top. */
  isAtTop?: boolean;
  /** What did not load: the error goes as soon as all of it has come. */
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

/** What the host at the root of the app draws above every screen. */
export const floating = createSignal<Floating>({ alerts: [] });
const change = (next: Partial<Floating>) => floating.set({ ...floating.get(), ...next });

let lastId = 0;
const newId = () => ++lastId;

/** Since when the screen or window on top is there, and since when the one before it was. */
let shownAt = 0;
let shownBefore = 0;

/** Whether a message belongs to an earlier step. */
const isOld = ({ since }: { since: number }) => hasPressedAfter(since);

/** A question or a notice in a box of its own; without buttons it has one that closes it. Gives the id by which it can be taken back. */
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

/** Asks before a step that brings something back or sends it off. */
export const askFirst = (question: Question) => ask(question, false);

/** Asks before a step that deletes something or takes it away, and names whom or what it hits. */
export const askToDelete = ({
  whom,
  message = t('message.warningDeleteMsg'),
  yes = t('btn.yesDelete'),
  onYes,
}: Partial<Question> & { whom: string; onYes: Question['onYes'] }) => ask({ message: `${whom}\n${message}`, yes, onYes }, true);

type SnackbarOptions = {
  /** The service may have nothing to say: then nothing shows. */
  message?: string;
  isError?: boolean;
  /** Stays until the user acts. */
  isInfinite?: boolean;
  smallLength?: boolean;
  isAtTop?: boolean;
  /** What did not load. */
  list?: string;
  btnText?: string;
  onPressCallback?: () => void;
  delay?: number;
};

export function showSnackbarMessage({
  message,
  delay = 0,
  smallLength,
  isError = false,
  isInfinite = false,
  list,
  ...rest
}: SnackbarOptions) {
  if (!message) return;
  const since = Date.now();
  const show = () => {
    // The success of an earlier step would look like the answer to the last one.
    closeOldSuccess();
    const { snackbar: held } = floating.get();
    // An error of the user's last step is not told twice. Nor does it need another one that says that a list did not load.
    if (isError && held?.isError && !isOld(held) && (list || held.message.includes(message))) {
      if (list && held.lists) change({ snackbar: { ...held, lists: [...held.lists, list] } });
      return;
    }
    // The app tells why a call has failed, and the screen what it means for the user: both stand in one message.
    const isSameMoment = isError && held?.isError && since - held.since < AT_ONCE;
    // An error and a success stand side by side: the success is the toast, whichever came first.
    if (isError && held && !held.isError) showToast(held.message);
    if (!isError && held?.isError && held.since > since) return showToast(message);
    const id = newId();
    change({
      snackbar: {
        id,
        since,
        touchedY: touchedYSince(shownAt),
        message: isSameMoment ? `${held.message}\n${message}` : message,
        isError,
        btnText: t('btn.close'),
        lists: list ? [list] : isSameMoment ? held.lists : undefined,
        ...rest,
      },
    });
    if (!isInfinite) setTimeout(() => closeSnackbar(id), smallLength ? BRIEF : LONG);
  };
  // At once without a delay: a second message of the same moment must not slip in before it.
  if (delay > 0) setTimeout(show, delay);
  else show();
}
export function closeSnackbar(id: number) {
  if (floating.get().snackbar?.id === id) change({ snackbar: undefined });
}

function closeOldSuccess() {
  const { snackbar, toast } = floating.get();
  if (snackbar && !snackbar.isError && isOld(snackbar)) change({ snackbar: undefined });
  if (toast && isOld(toast)) change({ toast: undefined });
}

/** A call that began at this time has gone well. If the user's last step began it, errors of earlier steps are over. */
export function closeOldError(begunAt: number) {
  const { snackbar } = floating.get();
  if (snackbar?.isError && isOld(snackbar) && !hasPressedAfter(begunAt)) change({ snackbar: undefined });
}

/** This list has come, which did not load before. */
export function closeLoadError(list: string) {
  const { snackbar } = floating.get();
  if (!snackbar?.lists?.includes(list)) return;
  const lists = snackbar.lists.filter((one) => one !== list);
  change({ snackbar: lists.length > 0 ? { ...snackbar, lists } : undefined });
}

/**
 * Another screen or window shows. If the user has opened it, the success of his step before is over, and so is what did not load for the
 * screen that he has left. It stays if the app did so by itself, as when a form closes once it is saved.
 */
export function noteScreen() {
  // What closes untouched, such as a form that did not load, leads back to the button that opened it: that one has to stay free.
  if (touchedYSince(shownAt) === 0) shownAt = shownBefore;
  else [shownBefore, shownAt] = [shownAt, performance.now()];
  closeOldSuccess();
  const { snackbar } = floating.get();
  if (snackbar?.lists && isOld(snackbar)) change({ snackbar: undefined });
}

export function showToast(message?: string) {
  if (!message) return;
  closeOldSuccess();
  const id = newId();
  change({ toast: { id, message, since: Date.now() } });
  const leave = () => {
    const { toast, snackbar } = floating.get();
    if (toast?.id !== id) return;
    // An error of the same step stands beside it. Alone, that would read as if the step itself had failed.
    if (snackbar?.isError && !isOld(snackbar)) setTimeout(leave, AT_ONCE);
    else change({ toast: undefined });
  };
  setTimeout(leave, LONG);
}
