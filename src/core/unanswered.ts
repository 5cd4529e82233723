import { calenderDFormat } from './Lib/dates';

/** Something that a call enters into the books, with the key by which the service knows it again. */
export interface Entry {
  key: string;
  text: string | undefined;
  content: string;
  path: string;
  shownBy: string | undefined;
  isLost?: boolean;
  isShown?: boolean;
}

/** Those under way, and those that got no answer: the service may have them all the same. */
let unanswered: Entry[] = [];

const MOMENT = /\d{4}-\d\d-\d\dT[\d:.]+Z/g;

/**
 * The same content again on the same day, also from a form that was filled in anew, is the same entry: with its key, and word
 * for word, since a service may know a payment by its moment.
 */
export function entryOf(path: string, body?: object, shownBy?: string): Entry {
  const text = body && JSON.stringify(body);
  // The day as the user sees it: in UTC, a morning in India lies on two.
  const content = [calenderDFormat(new Date()), path, text?.replace(MOMENT, (moment) => calenderDFormat(moment))].join(' ');
  const earlier = unanswered.find((one) => one.content === content);
  if (earlier) return earlier;
  // Not every phone and page has `crypto`, and the service keeps each user's keys apart.
  const entry = { key: `${Date.now()}-${Math.random()}`, text, content, path, shownBy };
  unanswered.push(entry);
  return entry;
}

/** An answer also ends the doubt about older entries of the same thing: a price may go back to what it was. */
export function endDoubt(path: string, entry?: Entry) {
  const isOlder = (one: Entry) => /\/\d/.test(one.path) && `${path}/`.startsWith(`${one.path}/`);
  unanswered = unanswered.filter((one) => one !== entry && !isOlder(one));
}

/** What was deleted can be entered anew, word for word. Where a list tells what became of an entry, it alone does. */
export function endDoubtOfDeleted(path: string) {
  const parts = path.replace(/\?.*/, '').split('/');
  const kind = parts.findLast((part) => !/^\d|delete|destroy/.test(part)) ?? '';
  unanswered = unanswered.filter((one) => one.shownBy || !one.path.split('/').slice(-2).includes(kind));
}

/** For a list that begins to load: once it has, the user sees what became of the entries that name it, and the same again is new. */
export function doubtsEndedBy(list: string) {
  const shown = unanswered.filter(({ isLost, shownBy }) => isLost && shownBy === list);
  return () => {
    for (const entry of shown) entry.isShown = true;
    forgetShown();
  };
}

let openWindows = 0;
/** While a form lies over the list nobody reads it, and the same again is a second try. */
export function noteWindows(change: 1 | -1) {
  openWindows += change;
  forgetShown();
}
function forgetShown() {
  if (openWindows === 0) unanswered = unanswered.filter(({ isShown }) => !isShown);
}
