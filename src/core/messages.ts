import { t } from './i18n';
import { createSignal } from './signal';
import { touchedYSince } from './taps';

/** `danger`: it deletes something, takes it away or counts it twice. */
type AlertButton = { text: string; cancel?: boolean; danger?: boolean; onPress?: () => unknown };
export type Alert = { title: string; message?: string; buttons?: AlertButton[]; dismissable?: boolean };
export type Snackbar = {
  message: string;
  isError: boolean;
  isInfinite: boolean;
  btnText: string;
  /** For an error where the foot has what people look at while they type. A success stands there anyway. */
  isAtTop?: boolean;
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
  btnText?: string;
  onPressCallback?: () => void;
  delay?: number;
};

export function showSnackbarMessage({ message, delay = 0, smallLength, isError = false, isInfinite = false, ...rest }: SnackbarOptions) {
  if (!message) return;
  const since = Date.now();
  const show = () => {
    const { snackbar: held } = floating.get();
    // Why a call has failed and what the screen says to it come together: the second must not hide the first.
    const isSameMoment = isError && held?.isError && since - held.since < AT_ONCE;
    // Nor does it say again what stands there since the user's last step.
    if (isError && held?.isError && held.since >= pressedAt && held.message.includes(message)) return;
    // Nor do a success and what has failed since hide each other, in whichever order they are told.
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
        isInfinite,
        btnText: t('btn.close'),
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

let pressedAt = 0;
/** Every press tells so: what begins after it is the user's next step. */
export const notePress = () => {
  pressedAt = Date.now();
};

export const hasPressedSince = (moment: number) => pressedAt >= moment;

/** An error is old once a step that the user took after it has gone well. What runs by itself says nothing about it. */
export function closeOldError(begunAt: number) {
  const { snackbar } = floating.get();
  if (snackbar?.isError && snackbar.since < pressedAt && pressedAt <= begunAt) change({ snackbar: undefined });
}

/** Since when the screen or window on top is there. */
let shownAt = 0;
/**
 * Another screen or window shows. A success is old then if the user has gone on to it. What the app itself closes or opens with a
 * success says nothing.
 */
export function noteScreen() {
  shownAt = performance.now();
  const { snackbar, toast } = floating.get();
  if (snackbar && !snackbar.isError && snackbar.since < pressedAt) change({ snackbar: undefined });
  if (toast && toast.since < pressedAt) change({ toast: undefined });
}

export function showToast(message?: string) {
  if (!message) return;
  const id = newId();
  change({ toast: { id, message, since: Date.now() } });
  setTimeout(() => {
    if (floating.get().toast?.id === id) change({ toast: undefined });
  }, LONG);
}
