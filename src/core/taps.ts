import type { GestureResponderEvent } from 'react-native';

/** Taps that are no farther apart than this are on the same spot. */
const SAME_SPOT = 30;

const never = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
/** When content last moved on the screen, so that a tap may hit something that it was not aimed at. */
let movedAt = never.time;
/**
 * The last touch. `pause`: the time since the touch before. `keepsPace`: that one soon followed another on the same spot. `movedAt`: when
 * content had last moved by then, since it may move again before the finger lifts.
 */
let lastTouch = { ...never, isSameSpot: false, pause: 0, keepsPace: false, movedAt };

/** A button. `kind` is the same on every row of a list; `repeats` is set where several quick presses all count. */
type Pressed = { id?: string; kind?: string; appearedAt: number; repeats?: boolean };
/** `rowsMovedUp`: since the press, rows have disappeared and the next ones have taken their place. */
let lastPressed: Pressed & { time: number; rowsMovedUp?: boolean } = { appearedAt: 0, time: never.time };

/** Times of `Date`, to compare with those of messages and requests. All other times here are those of `performance`. */
let pressedAt = 0;
let typedAt = 0;

/** Records a press, which begins the user's next step. */
export const notePress = () => {
  pressedAt = Date.now();
};
export const hasPressedAfter = (time: number) => pressedAt > time;
export const hasPressedOrTypedAfter = (time: number) => Math.max(pressedAt, typedAt) > time;

/** Identifies the last press. It stays the same if the user presses the same button again without typing in between. */
export const lastStep = () => `${lastPressed.id} ${typedAt}`;

export const noteTyping = () => {
  typedAt = Date.now();
  forgetLastTap();
};

/** Lets the next tap count in any case, as after typing or scrolling. */
export const forgetLastTap = () => {
  lastTouch = { ...lastTouch, ...never };
  movedAt = never.time;
};

/** Call when the last press had no effect, so that a repeated press counts sooner. */
export const notePressFailed = () => {
  lastPressed.time = never.time;
};

/** Call when other content appears, such as the next screen: a tap right after that was aimed at the old content. */
export const noteContentMoved = () => {
  movedAt = performance.now();
};

/** Call when rows of a list have disappeared and the next ones have taken their place. */
export const noteRowsMovedUp = () => {
  noteContentMoved();
  lastPressed.rowsMovedUp = true;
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
      isSameSpot,
      pause: time - lastTouch.time,
      keepsPace: lastTouch.isSameSpot && lastTouch.pause < PACE,
      movedAt,
    };
    return false;
  },
  onTouchCancel: forgetLastTap,
};

/**
 * Records a press and returns true. Returns false for a tap that only repeats the last one or was aimed at something else. Presses by
 * keyboard or screen reader always count.
 */
export function acceptPress({ nativeEvent }: GestureResponderEvent, pressed: Pressed) {
  const isAgain = pressed.repeats && pressed.id === lastPressed.id;
  if (nativeEvent?.pageX && nativeEvent.pageY && !isAgain && isStray(pressed)) return false;
  lastPressed = { ...pressed, time: lastTouch.time };
  notePress();
  return true;
}

/** Whether the user tapped too quickly to have seen the button, which may have just appeared under their finger. */
function isStray({ kind, appearedAt }: Pressed) {
  const isNextRow = lastPressed.rowsMovedUp && kind !== undefined && kind === lastPressed.kind;
  if (lastTouch.isSameSpot && isNextRow) return !hasSeenNextRow();
  return wasAimedBefore(lastTouch.movedAt) || (lastTouch.isSameSpot && (isHammering() || wasAimedBefore(appearedAt)));
}

/** A touch that comes this soon after a change was aimed at the old content. */
const AIMING = 400;
/** A busy phone may deliver a touch this late, when the screen has already changed. */
const LATE = 5000;
const wasAimedBefore = (change: number, aiming = AIMING) => lastTouch.time < change + aiming && lastTouch.time > change - LATE;

/** Taps on the same spot that follow each other faster than this count as one press. */
const HAMMERING = 750;
/** This long after the press, taps count again if they are at least `AIMING` apart. Otherwise the button would seem dead. */
const OVER = 2000;
const isHammering = () => lastTouch.pause < (lastTouch.time > lastPressed.time + OVER ? AIMING : HAMMERING);

/**
 * When a user works down a list, the next row appears where the last one was. A tap on it counts if the row was there for `SEEN` ms and
 * the taps are `CALM` ms apart. A second tap needs a longer pause, as it may only repeat the first one.
 */
const SEEN = 300;
const CALM = 500;
const PACE = 1000;
const hasSeenNextRow = () => lastTouch.pause >= (lastTouch.keepsPace ? CALM : HAMMERING) && !wasAimedBefore(lastTouch.movedAt, SEEN);
