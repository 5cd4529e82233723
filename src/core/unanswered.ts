import { t } from './i18n';
import { calenderDFormat, getTime } from './Lib/dates';
import { showAlert } from './messages';
import { dispatch, store } from './store';
import { lastStep, noteMove } from './taps';

/** Something that a call enters into the books, with the key by which the service knows it again. */
export interface Entry {
  key: string;
  text: string | undefined;
  content: string;
  /** As the user sees it: in UTC, a morning in India lies on two. */
  day: string;
  /** What the user did to send it, or what the form holds that sends it. */
  step: unknown;
  /** Since then it was also sent by other steps, as from a form that was filled in anew. */
  isFromNewForm?: boolean;
  lostAt?: Date;
}

/** Those under way, and those that got no answer: the service may have them all the same. */
let unanswered: Entry[] = [];

const MOMENT = /\d{4}-\d\d-\d\dT[\d:.]+Z/g;

/**
 * The same content again, from the same form or on the same day from one that was filled in anew, goes out as the same entry: with
 * its key, and word for word, since a service may compare.
 */
export function entryOf(path: string, body?: object, step: unknown = lastStep()): Entry {
  const text = body && JSON.stringify(body);
  const day = calenderDFormat(new Date());
  const content = [path, text?.replace(MOMENT, (moment) => calenderDFormat(moment))].join(' ');
  const earlier = unanswered.find((one) => one.content === content && (one.day === day || one.step === step));
  if (earlier) {
    earlier.isFromNewForm ||= earlier.step !== step;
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

/** The first try has arrived. Whether a form filled in anew is a second one, or something new that is just the same, only the user knows. */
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
