import type { GestureResponderEvent } from 'react-native';

/** Taps on one spot that follow each other within this time are one: who hammers doesn't read. */
const HAMMERING = 750;
/** Unless the row that was tapped has left meanwhile, and the next one stood there long enough to be seen by a calm finger. */
const CALM = 500;
const SEEN = 300;
/** So long a finger is under way: it was aimed at what stood there before. */
const AIMING = 400;
const SAME_SPOT = 30;
/** A touch that a busy phone hands over late may be older than what changed meanwhile, by so much. */
const LATE = 5000;

const never = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
/** Where and when a finger came down last, and what it can have meant. */
let last = { ...never, isSameSpot: false, isStray: false, isCalm: false };
let movedAt = never.time;
let movedUpAt = never.time;

/** What is pressed: its `kind` is the same on every row. `appearedAt`: since when it stands there. */
type Pressed = { id?: string; kind?: string; appearedAt: number; repeats?: boolean };
let lastPressed: Pressed & { time: number } = { appearedAt: 0, time: never.time };

let typedCount = 0;
/** What was pressed last, and after how much typing: pressed again without any, a button means the same once more. */
export const lastStep = () => `${lastPressed.id} ${typedCount}`;

export const noteTyping = () => {
  typedCount += 1;
  forgetLastTap();
};

/** Whoever has typed or scrolled since means the next tap. */
export const forgetLastTap = () => {
  last = { ...last, ...never };
  movedAt = never.time;
};

/** After an answer another screen shows: that goes for every spot. */
export const noteMove = () => {
  movedAt = performance.now();
};

/** How far down the finger was; 0 if it hasn't come down since then, or somebody has typed or scrolled. */
export const touchedYSince = (time: number) => (last.time > time ? last.y : 0);

/** Some rows of a list have left, and the next ones have moved up. */
export const noteMoveUp = () => {
  noteMove();
  movedUpAt = movedAt;
};

const isWithin = (span: number, time: number, of: number) => time < of + span && time > of - LATE;

/**
 * For the root of the app, where it sees every touch, also one that hits nothing or the wait dialog. What counts is when the
 * finger came down, since a busy phone hands over its touches late; `performance` has the same clock.
 */
export const tapWatch = {
  onStartShouldSetResponderCapture({ nativeEvent: { pageX: x, pageY: y, timestamp: time } }: GestureResponderEvent) {
    const isSameSpot = Math.hypot(x - last.x, y - last.y) < SAME_SPOT;
    const isStray = (isSameSpot && isWithin(HAMMERING, time, last.time)) || isWithin(AIMING, time, movedAt);
    last = { x, y, time, isSameSpot, isStray, isCalm: isSameSpot && time >= last.time + CALM && time >= movedUpAt + SEEN };
    return false;
  },
  onTouchCancel: forgetLastTap,
};

/**
 * Whether a press was meant for what it hit, which may have come under the finger meanwhile. Those by keyboard or screen reader,
 * which have no place, always are.
 */
export function isMeant({ nativeEvent }: GestureResponderEvent, pressed: Pressed) {
  const { id, kind, time } = lastPressed;
  const isNextRow = movedUpAt > time && kind !== undefined && kind === pressed.kind;
  const isAgain = pressed.repeats && id === pressed.id;
  const isStray = last.isStray || (last.isSameSpot && isWithin(AIMING, last.time, pressed.appearedAt));
  if (nativeEvent?.pageX && nativeEvent.pageY && isStray && !isAgain && !(last.isCalm && isNextRow)) return false;
  lastPressed = { ...pressed, time: last.time };
  return true;
}
