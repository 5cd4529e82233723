import { createSignal } from './signal';

/** Whether the side drawer is open; the side on show draws it. */
export const drawer = createSignal(false);
export const openDrawer = () => drawer.set(true);
export const closeDrawer = () => drawer.set(false);
