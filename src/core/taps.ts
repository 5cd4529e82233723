import type { GestureResponderEvent } from 'react-native';

/** Taps on one spot that follow each other within this time are one: who hammers doesn't read. */
const HAMMERING = 750;
/** So long a finger is under way: it was aimed at what stood there before. */
const AIMING = 400;
const SAME_SPOT = 30;

const never = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
let last = never;
let answeredAt = never.time;
let movedAt = never.time;
let isStray = false;

/** Whoever has typed or scrolled since means the next tap. */
export const forgetLastTap = () => {
  last = never;
  movedAt = never.time;
};

/** The service has answered: what was tapped may have become something else. */
export const noteAnswer = () => {
  answeredAt = performance.now();
};

/** After an answer another screen shows, or the rows of a list move up: that goes for every spot. */
export const noteMove = () => {
  movedAt = performance.now();
};

/**
 * For the root of the app, where it sees every touch, also one that hits nothing or the wait dialog. What counts is when the
 * finger came down, since a busy phone hands over its touches late; `performance` has the same clock.
 */
export const tapWatch = {
  onStartShouldSetResponderCapture({ nativeEvent: { pageX: x, pageY: y, timestamp: time } }: GestureResponderEvent) {
    const isSameSpot = Math.hypot(x - last.x, y - last.y) < SAME_SPOT;
    const isWithin = (span: number, of: number) => Math.abs(time - of) < span;
    isStray = isWithin(AIMING, movedAt) || (isSameSpot && (isWithin(HAMMERING, last.time) || isWithin(AIMING, answeredAt)));
    last = { x, y, time };
    return false;
  },
  onTouchCancel: forgetLastTap,
};

/** Whether a press was not meant for what it hit. Those by keyboard or screen reader, which have no place, always are. */
export const isStrayTap = ({ nativeEvent }: GestureResponderEvent) => isStray && Boolean(nativeEvent?.pageX && nativeEvent.pageY);
