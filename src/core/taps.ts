import type { GestureResponderEvent } from 'react-native';

const SAME_SPOT = 30;

const never = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
/** When something has moved on the screen last, so that a finger may hit what it was not aimed at. */
let movedAt = never.time;
/** Where and when a finger came down last, how long after the time before, and what had moved by then. */
let last = { ...never, isSameSpot: false, pause: 0, keepsPace: false, movedAt };

/** What is pressed: its `kind` is the same on every row. `appearedAt`: since when it stands there. */
type Pressed = { id?: string; kind?: string; appearedAt: number; repeats?: boolean };
/** `hasLeft`: rows have left since, and the next ones have moved up. */
let lastPressed: Pressed & { time: number; hasLeft?: boolean } = { appearedAt: 0, time: never.time };

/** These are compared with the times of messages and calls, so they are those of `Date`; all others here are those of `performance`. */
let pressedAt = 0;
let typedAt = 0;

/** For whatever counts as a press: it begins the user's next step. */
export const notePress = () => {
  pressedAt = Date.now();
};
export const hasPressedAfter = (time: number) => pressedAt > time;
export const hasPressedOrTypedAfter = (time: number) => Math.max(pressedAt, typedAt) > time;

/** What was pressed last, and after which typing: pressed again without any, a button means the same once more. */
export const lastStep = () => `${lastPressed.id} ${typedAt}`;

export const noteTyping = () => {
  typedAt = Date.now();
  forgetLastTap();
};

/** Whoever has typed or scrolled since means the next tap. */
export const forgetLastTap = () => {
  last = { ...last, ...never };
  movedAt = never.time;
};

/** Nothing has come of the last press: who makes it again means it. */
export const notePressLost = () => {
  lastPressed.time = never.time;
};

/** After an answer another screen shows: that goes for every spot. */
export const noteMove = () => {
  movedAt = performance.now();
};

/** Some rows of a list have left, and the next ones have moved up. */
export const noteMoveUp = () => {
  noteMove();
  lastPressed.hasLeft = true;
};

/** How far down the finger was; 0 if it hasn't come down since then, or somebody has typed or scrolled. */
export const touchedYSince = (time: number) => (last.time > time ? last.y : 0);

/**
 * For the root of the app, where it sees every touch, also one that hits nothing or the wait dialog. What counts is when the
 * finger came down, since a busy phone hands over its touches late; `performance` has the same clock.
 */
export const tapWatch = {
  onStartShouldSetResponderCapture({ nativeEvent: { pageX: x, pageY: y, timestamp: time } }: GestureResponderEvent) {
    const isSameSpot = Math.hypot(x - last.x, y - last.y) < SAME_SPOT;
    last = { x, y, time, isSameSpot, pause: time - last.time, keepsPace: last.isSameSpot && last.pause < PACE, movedAt };
    return false;
  },
  onTouchCancel: forgetLastTap,
};

/** Whether a press was meant for what it hit. Those by keyboard or screen reader, which have no place, always are. */
export function isMeant({ nativeEvent }: GestureResponderEvent, pressed: Pressed) {
  const isAgain = pressed.repeats && pressed.id === lastPressed.id;
  if (nativeEvent?.pageX && nativeEvent.pageY && !isAgain && isStray(pressed)) return false;
  lastPressed = { ...pressed, time: last.time };
  notePress();
  return true;
}

/** Whether the finger was too quick to have seen what it hit, which may have come under it meanwhile. */
function isStray({ kind, appearedAt }: Pressed) {
  const isNextRow = lastPressed.hasLeft && kind !== undefined && kind === lastPressed.kind;
  if (last.isSameSpot && isNextRow) return !hasSeenNextRow();
  return wasAimedBefore(last.movedAt) || (last.isSameSpot && (isHammering() || wasAimedBefore(appearedAt)));
}

/** So long a finger is under way: it was aimed at what stood there before. */
const AIMING = 400;
/** A touch that a busy phone hands over late may be older than what changed meanwhile, by so much. */
const LATE = 5000;
const wasAimedBefore = (change: number, aiming = AIMING) => last.time < change + aiming && last.time > change - LATE;

/** Taps on one spot that follow each other within this time are one: who hammers doesn't read. */
const HAMMERING = 750;
/** So long after a press only a finger that never rests still hammers: no button stays dead. */
const OVER = 2000;
const isHammering = () => last.pause < (last.time > lastPressed.time + OVER ? AIMING : HAMMERING);

/**
 * Who works down a list finds the next row where the last one was. He means it if it stood there long enough to be seen, and his finger
 * keeps a calm pace: a single second tap comes from who was unsure of the first.
 */
const SEEN = 300;
const CALM = 500;
const PACE = 1000;
const hasSeenNextRow = () => last.pause >= (last.keepsPace ? CALM : HAMMERING) && !wasAimedBefore(last.movedAt, SEEN);
