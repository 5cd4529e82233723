import type { GestureResponderEvent } from 'react-native';

/** A tap on a button. All times are in ms before the finger came down. */
type Tap = {
  /** Since the previous touch, or infinite if that was on another spot. */
  pause: number;
  /** The pause before the previous touch. */
  pauseBefore: number;
  /** Since the last press, or infinite if that was on the same button and had no effect. */
  sincePress: number;
  /** Since content last moved on the screen. */
  sinceMove: number;
  /** Since the button appeared, or infinite if the previous touch was on another spot: then, the user has aimed at the button. */
  sinceAppeared: number;
  /** The pressed row of a list has disappeared, and the tap is on the same button of the row that has taken its place. */
  isNextRow: boolean;
};

/** Whether the user didn't mean this press: the tap only repeats the previous one, or was aimed at content that has just gone. */
export function isStrayTap({ pause, pauseBefore, sincePress, sinceMove, sinceAppeared, isNextRow }: Tap) {
  if (isNextRow) {
    // Users who work down a list tap at a steady pace. Their second tap needs a longer pause, as it may only repeat the first.
    const keepsPace = pauseBefore < 1000;
    return sinceMove < 300 || pause < (keepsPace ? 500 : 750);
  }
  // Some time after a press, a shorter pause is enough. Otherwise, the button would seem dead to users who go on tapping.
  return sinceMove < 400 || sinceAppeared < 400 || pause < (sincePress > 2000 ? 400 : 750);
}

/** Touches that are no farther apart than this are on the same spot. */
const SAME_SPOT = 30;

const noTouch = { x: 0, y: 0, time: -Infinity, pause: Infinity, pauseBefore: Infinity, sinceMove: Infinity };
let lastTouch = noTouch;
let contentMovedAt = -Infinity;

/** A button. `kind` is the same on every row of a list; `repeats` is set where several quick presses all count. */
type Button = { id?: string; kind?: string; appearedAt: number; repeats?: boolean };
/** `hasFailed`: the press had no effect. `rowsMovedUp`: since then, rows have disappeared and the next ones have taken their place. */
let lastPress: Pick<Button, 'id' | 'kind'> & { time: number; hasFailed?: boolean; rowsMovedUp?: boolean } = { time: -Infinity };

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

/** Call when the last press had no effect, so that pressing the same button again counts sooner. */
export const notePressFailed = () => {
  lastPress.hasFailed = true;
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

/** Records a press and returns true, or returns false for a stray tap. Presses by keyboard or screen reader always count. */
export function acceptPress({ nativeEvent }: GestureResponderEvent, button: Button) {
  const { id, kind, repeats } = button;
  const isTap = nativeEvent?.pageX && nativeEvent.pageY;
  const isAgain = repeats && id === lastPress.id;
  if (isTap && !isAgain && isStrayTap(tapOn(button))) return false;
  lastPress = { id, kind, time: lastTouch.time };
  notePress();
  return true;
}

/** Describes the last touch as a tap on this button. */
function tapOn({ id, kind, appearedAt }: Button): Tap {
  const { time, pause } = lastTouch;
  const isSameSpot = pause < Infinity;
  return {
    ...lastTouch,
    sincePress: lastPress.hasFailed && id === lastPress.id ? Infinity : time - lastPress.time,
    sinceAppeared: isSameSpot ? time - appearedAt : Infinity,
    isNextRow: isSameSpot && lastPress.rowsMovedUp === true && kind !== undefined && kind === lastPress.kind,
  };
}
