import { store, useAppSelector } from './store';
import { color } from './theme';

/** True on the sale and delivery side, false on the milk-collection side. */
export const isDeliveryMode = () => store.getState().user.mode.isDeliveryMode;

/** The colour of the side on which a shared widget stands. */
export const useBrand = () => useAppSelector((state) => (state.user.mode.isDeliveryMode ? color.brand : color.milk));

/** The same in a shade that reads as a thin line, a small icon or a small text on white. */
export const useBrandDark = () => useAppSelector((state) => (state.user.mode.isDeliveryMode ? color.brandDark : color.milk));
