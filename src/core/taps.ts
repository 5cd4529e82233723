import type { GestureResponderEvent } from 'react-native';

/** Touches that are no farther apart than this are on the same spot. */
const SAME_SPOT = 30;

/**
 * All times are in milliseconds. `pause`: since the previous touch, or infinite if that was on another spot. `pauseBefore`: the same for
 * the previous touch. `sinceMove`: since content last moved on the screen.
 */
const noTouch = { x: 0, y: 0, time: -Infinity, pause: Infinity, pauseBefore: Infinity, sinceMove: Infinity };
let lastTouch = noTouch;
let contentMovedAt = -Infinity;

/** A button. `kind` is the same on every row of a list; `repeats` is set where several quick presses all count. */
type Button = { id?: string; kind?: string; appearedAt: number; repeats?: boolean };
/** `rowsMovedUp`: since then, rows have disappeared and the next ones have taken their place. */
let lastPress: Pick<Button, 'id' | 'kind'> & { time: number; rowsMovedUp?: boolean } = { time: -Infinity };

let pressedAt = 0;
let typedAt = 0;

/** Records a press, which begins the user's next step. */
export const notePress = () => {
  pressedAt = performance.now();
};
export const hasPressedAfter = (time: number) => pressedAt > time;
export const hasPressedOrTypedAfter = (time: number) => Math.max(pressedAt, typedAt) > time;

/** Identifies the last press. It stays the same if the user presses the same button again without typing in between. */
export const lastStep = () => `${lastPress.id} ${typedAt}`;

export const noteTyping = () => {
  typedAt = performance.now();
  forgetLastTap();
};

/** Lets the next tap count in any case, as after typing or scrolling. */
export const forgetLastTap = () => {
  lastTouch = noTouch;
  contentMovedAt = -Infinity;
};

/** Call when other content appears, such as the next screen: a tap right after that was aimed at the old content. */
export const noteContentMoved = () => {
  contentMovedAt = performance.now();
};

/** Call when rows of a list have disappeared and the next ones have taken their place. */
export const noteRowsMovedUp = () => {
  noteContentMoved();
  lastPress.rowsMovedUp = true;
};

/** The y position of the last touch, or 0 if there was none after `time` or the user has typed or scrolled since. */
export const touchedYSince = (time: number) => (lastTouch.time > time ? lastTouch.y : 0);

/**
 * For the root view, to record every touch, even one that hits nothing or the wait dialog. The time of the event counts, since a busy
 * phone delivers touches late. It is on the same clock as `performance`.
 */
export const touchHandlers = {
  onStartShouldSetResponderCapture({ nativeEvent: { pageX: x, pageY: y, timestamp: time } }: GestureResponderEvent) {
    const isSameSpot = Math.hypot(x - lastTouch.x, y - lastTouch.y) < SAME_SPOT;
    lastTouch = {
      x,
      y,
      time,
      pause: isSameSpot ? time - lastTouch.time : Infinity,
      pauseBefore: lastTouch.pause,
      // Moves while the finger is down don't count: the press still goes to the button that the finger touched.
      sinceMove: time - contentMovedAt,
    };
    return false;
  },
  onTouchCancel: forgetLastTap,
};

/**
 * Records a press and returns true, or returns false for a stray tap. Presses by keyboard or screen reader always count. They have no
 * position. A map has no such event at all: its taps pass undefined.
 */
export function acceptPress(event: GestureResponderEvent | undefined, button: Button) {
  const { id, kind, repeats } = button;
  const isTap = !event || (event.nativeEvent?.pageX && event.nativeEvent.pageY);
  const isAgain = repeats && id === lastPress.id;
  if (isTap && !isAgain && isStrayTap(button)) return false;
  lastPress = { id, kind, time: lastTouch.time };
  notePress();
  return true;
}

/** Whether the user didn't mean this press: the tap only repeats the previous one, or was aimed at content that has just gone. */
function isStrayTap({ kind, appearedAt }: Button) {
  const { time, pause, pauseBefore, sinceMove } = lastTouch;
  const isSameSpot = pause < Infinity;
  // The pressed row of a list has disappeared, and the tap is on the same button of the row that has taken its place.
  const isNextRow = isSameSpot && lastPress.rowsMovedUp && kind !== undefined && kind === lastPress.kind;
  if (isNextRow) {
    // Users who work down a list tap at a steady pace. Their second tap needs a longer pause, as it may only repeat the first.
    const keepsPace = pauseBefore < 1000;
    return sinceMove < 300 || pause < (keepsPace ? 500 : 750);
  }
  // On another spot, the user has aimed at the button.
  const isNew = isSameSpot && time - appearedAt < 400;
  // Some time after a press, a shorter pause is enough. Otherwise, the button would seem dead to users who go on tapping.
  const isOver = time - lastPress.time > 2000;
  return sinceMove < 400 || isNew || pause < (isOver ? 400 : 750);
}
