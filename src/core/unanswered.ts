import { t } from './i18n';
import { calenderDFormat, getTime } from './Lib/dates';
import { showAlert } from './messages';
import { dispatch, store } from './store';
import { lastStep, noteMove } from './taps';

/** Something that a call enters into the books. */
export interface Entry {
  /** By this the service knows it again. */
  key: string;
  /** What is sent. */
  text: string | undefined;
  /** What two entries are compared by: the same at another time of the day is the same. */
  content: string;
  /** On the user's calendar: in UTC, a morning in India lies on two days. */
  day: string;
  /** By what it was sent last: the user's last step, or what the caller names in its place. */
  step: unknown;
  /** Another step has sent it again, as from a form that was filled in anew: the user may mean a second one. */
  isFromNewForm?: boolean;
  /** When a try was lost last. */
  lostAt?: Date;
}

/** Those under way, and those that got no answer: the service may have them all the same. */
let unanswered: Entry[] = [];

const MOMENT = /\d{4}-\d\d-\d\dT[\d:.]+Z/g;

/**
 * What got no answer goes out as the same entry if it is sent again on the same day, or by the same step: with its key, and word for
 * word, since a service may compare.
 */
export function entryOf(path: string, body?: object, step: unknown = lastStep()): Entry {
  const text = body && JSON.stringify(body);
  const day = calenderDFormat(new Date());
  const content = [path, text?.replace(MOMENT, (moment) => calenderDFormat(moment))].join(' ');
  const earlier = unanswered.find((one) => one.content === content && (one.day === day || one.step === step));
  if (earlier) {
    earlier.isFromNewForm ||= earlier.step !== step;
    earlier.step = step;
    return earlier;
  }
  // Not every phone and page has `crypto`, and the service keeps each user's keys apart.
  const entry = { key: `${Date.now()}-${Math.random()}`, text, content, day, step };
  unanswered.push(entry);
  return entry;
}

export function noteAnswered(entry?: Entry) {
  unanswered = unanswered.filter((one) => one !== entry);
}

/** The service has this entry already. Only the user knows whether he has tried again, or means a second one that is just the same. */
export async function isMeantAgain({ lostAt }: Entry) {
  // The wait dialog would cover the question.
  const isCovered = store.getState().loaderState.calls > 0;
  if (isCovered) dispatch({ type: 'STOP_LOADER' });
  noteMove();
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
