import type { GestureResponderEvent } from 'react-native';

/** Taps on one spot that follow each other within this time are one: who hammers doesn't read. */
const HAMMERING = 750;
/**
 * Unless the row that was pressed has left meanwhile, the next one stood there long enough to be seen, and the finger keeps a calm pace:
 * a single second tap comes from who was unsure of the first.
 */
const CALM = 500;
const PACE = 1000;
const SEEN = 300;
/** So long after a press only a finger that never rests still hammers: no button stays dead. */
const OVER = 2000;
/** So long a finger is under way: it was aimed at what stood there before. */
const AIMING = 400;
const SAME_SPOT = 30;
/** A touch that a busy phone hands over late may be older than what changed meanwhile, by so much. */
const LATE = 5000;

const never = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
let movedAt = never.time;
/** Where and when a finger came down last, how long after the time before, and what had moved by then. */
let last = { ...never, isSameSpot: false, pause: 0, keepsPace: false, movedAt };

/** What is pressed: its `kind` is the same on every row. `appearedAt`: since when it stands there. */
type Pressed = { id?: string; kind?: string; appearedAt: number; repeats?: boolean };
/** `hasLeft`: rows have left since, and the next ones have moved up. */
let lastPressed: Pressed & { time: number; hasLeft?: boolean } = { appearedAt: 0, time: never.time };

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

/** Nothing has come of the last press: who makes it again means it. */
export const notePressLost = () => {
  lastPressed.time = never.time;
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
  lastPressed.hasLeft = true;
};

const isWithin = (span: number, time: number, of: number) => time < of + span && time > of - LATE;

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

/** Whether the finger was too quick to have seen what it hit, which may have come under it meanwhile. */
function isStray({ kind, appearedAt }: Pressed) {
  const { time, isSameSpot, pause, keepsPace } = last;
  const isNextRow = lastPressed.hasLeft && kind !== undefined && kind === lastPressed.kind;
  if (isSameSpot && isNextRow) return pause < (keepsPace ? CALM : HAMMERING) || isWithin(SEEN, time, last.movedAt);
  if (isWithin(AIMING, time, last.movedAt)) return true;
  const isOver = time > lastPressed.time + OVER;
  return isSameSpot && (pause < (isOver ? AIMING : HAMMERING) || isWithin(AIMING, time, appearedAt));
}

/** Whether a press was meant for what it hit. Those by keyboard or screen reader, which have no place, always are. */
export function isMeant({ nativeEvent }: GestureResponderEvent, pressed: Pressed) {
  const isAgain = pressed.repeats && pressed.id === lastPressed.id;
  if (nativeEvent?.pageX && nativeEvent.pageY && !isAgain && isStray(pressed)) return false;
  lastPressed = { ...pressed, time: last.time };
  return true;
}
