import type { GestureResponderEvent } from 'react-native';
import { store } from './store';

/** Taps on one spot that follow each other within this time are one: who hammers doesn't read. */
const HAMMERING = 750;
/** Unless he has gone on for so long without a quick tap or one while he waited: he works down a list whose rows move up. */
const WORKING = 1500;
const QUICK = 500;
/** So long a finger is under way: it was aimed at what stood there before. */
const AIMING = 400;
const SAME_SPOT = 30;
/** A touch that a busy phone hands over late may be older than what changed meanwhile, by so much. */
const LATE = 5000;

const never = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
let last = never;
let buttonAt = never.time;
let movedAt = never.time;
let begunAt = never.time;
let isStray = false;

/** Whoever has typed or scrolled since means the next tap. */
export const forgetLastTap = () => {
  last = never;
  movedAt = never.time;
};

/** A button has appeared: what was tapped may have become something else. */
export const noteButton = () => {
  buttonAt = performance.now();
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
    const isWithin = (span: number, of: number) => time < of + span && time > of - LATE;
    const isSoon = (span: number) => isSameSpot && isWithin(span, last.time);
    if (isSoon(QUICK) || !isSoon(WORKING) || store.getState().loaderState.calls > 0) begunAt = time;
    const isHammering = isSoon(HAMMERING) && isWithin(WORKING, begunAt);
    isStray = isHammering || isWithin(AIMING, movedAt) || (isSameSpot && isWithin(AIMING, buttonAt));
    last = { x, y, time };
    return false;
  },
  onTouchCancel: forgetLastTap,
};

/** Whether a press was not meant for what it hit. Those by keyboard or screen reader, which have no place, always are. */
export const isStrayTap = ({ nativeEvent }: GestureResponderEvent) => isStray && Boolean(nativeEvent?.pageX && nativeEvent.pageY);
