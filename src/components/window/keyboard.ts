import { Keyboard } from 'react-native';
import { createSignal } from '../../core/signal';

/** How far the phone's keyboard reaches above the navigation bar, or 0 while it is closed. */
export const keyboard = createSignal(0);
// The height of a floating keyboard is negative.
Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => keyboard.set(Math.max(endCoordinates.height, 0)));
Keyboard.addListener('keyboardDidHide', () => keyboard.set(0));
