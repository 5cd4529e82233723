import { createSignal } from './signal';

/** Whether the side menu is open. */
export const drawer = createSignal(false);
export const openDrawer = () => drawer.set(true);
export const closeDrawer = () => drawer.set(false);
