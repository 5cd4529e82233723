import { secretStorage } from '../../platform/secretStorage';
import { t } from '../i18n';
import { calenderDFormat, getTime } from '../Lib/dates';
import { showAlert } from '../messages';
import { dispatch, store } from '../store';
import { lastStep, noteContentMoved } from '../taps';

/** A record that a request creates, such as a payment. */
export interface Entry {
  /** Idempotency key: lets the service recognise a retry. */
  key: string;
  /** The request's body. It is not saved, so after a restart a retry has the body of its own form. */
  text?: string;
  /** For comparing entries: a hash, since what is saved must not contain passwords, photos or customers. */
  content: number;
  /** In local time, since a morning in India covers two days in UTC. */
  day: string;
  /** Identifies the press that sent the entry last, or the form if the caller passes a value for it. */
  step: unknown;
  /** The same entry was sent again after the form was filled in anew, so the user may want a second one. */
  isFromNewForm?: boolean;
  /** When an attempt last got no response. */
  lostAt?: Date;
}

const SAVED = 'unansweredEntries';

/** Entries in flight or without a response. The service may have recorded them anyway. */
let unanswered: Entry[] = [];
let saving = Promise.resolve();

/** Saves them one version after the other, since the user may restart the app before they try again. */
function save() {
  const saved = JSON.stringify(unanswered, ['key', 'content', 'day', 'lostAt']);
  saving = saving.then(() => secretStorage.set(SAVED, saved)).catch(() => undefined);
}

/** Call when the app starts. Throws if nothing readable is saved. */
export async function restoreUnanswered() {
  const saved: Entry[] = JSON.parse((await secretStorage.get(SAVED)) ?? '[]');
  const today = calenderDFormat(new Date());
  // If the app ended while an entry was in flight, only its key has the time.
  const timeOf = ({ lostAt, key }: Entry) => new Date(lostAt ?? Number.parseInt(key, 10));
  for (const entry of saved) if (entry.day === today) unanswered.push({ ...entry, lostAt: timeOf(entry) });
}

const MOMENT = /\d{4}-\d\d-\d\dT[\d:.]+Z/g;
const AMOUNT = /"-?\d{1,10}(\.\d+)?"/g;

/** Path and body, with times shortened to dates. Amounts are sent as typed, but "050" and "50.0" are the same as "50". */
const contentOf = (path: string, text = '') =>
  `${path} ${text.replace(MOMENT, (moment) => calenderDFormat(moment)).replace(AMOUNT, (amount) => `"${Number(JSON.parse(amount))}"`)}`;

function hashOf(content: string) {
  let hash = 0;
  for (let i = 0; i < content.length; i++) hash = Math.imul(hash ^ content.charCodeAt(i), 0x01000193);
  return hash;
}

/**
 * Returns the entry for a request. If an equal one without a response was sent on the same day or by the same step, this is a retry: it
 * gets the same key and the same body, since a service may compare them.
 */
export function entryOf(path: string, body?: object, step: unknown = lastStep()): Entry {
  const text = body && JSON.stringify(body);
  const day = calenderDFormat(new Date());
  const content = contentOf(path, text);
  const hash = hashOf(content);
  // Of the forms that stay open past midnight, some keep their date, and others send the next one.
  const isSame = (one: Entry) => one.content === hash || (one.day !== day && one.content === hashOf(content.replaceAll(day, one.day)));
  const earlier = unanswered.find((one) => (one.day === day || one.step === step) && isSame(one));
  if (earlier) {
    earlier.isFromNewForm ||= earlier.step !== step;
    earlier.step = step;
    return earlier;
  }
  // `crypto` is not available everywhere, and keys only need to be unique for each user.
  const entry = { key: `${Date.now()}-${Math.random()}`, text, content: hash, day, step };
  unanswered.push(entry);
  save();
  return entry;
}

export function noteLost(entry: Entry) {
  entry.lostAt = new Date();
  save();
}

export function noteAnswered(entry?: Entry) {
  unanswered = unanswered.filter((one) => one !== entry);
  save();
}

/** The service has already recorded this entry. Asks whether the user wants to record a second one that is just the same. */
export async function askToRecordAgain({ lostAt }: Entry) {
  // The wait dialog would cover the question.
  const isCovered = store.getState().loaderState.calls > 0;
  if (isCovered) dispatch({ type: 'STOP_LOADER' });
  noteContentMoved();
  const isNew = await new Promise<boolean>((answer) =>
    showAlert({
      title: t('collection.label.duplicateEntry'),
      message: t('error.recordedBefore', { time: getTime(lostAt) }),
      buttons: [
        { text: t('btn.no'), cancel: true, onPress: () => answer(false) },
        { text: t('btn.yes'), danger: true, onPress: () => answer(true) },
      ],
    }),
  );
  if (isCovered) dispatch({ type: 'START_LOADER' });
  return isNew;
}
