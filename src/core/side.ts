import { createContext, use } from 'react';
import { store, useAppSelector } from './store';
import { color, type Tone } from './theme';

/** True on the sale and delivery side, false on the milk-collection side. */
export const isDeliveryMode = () => store.getState().user.mode.isDeliveryMode;

/** True around the owner's screens of the online store, which have a colour of their own. */
export const InStore = createContext(false);

const sides = {
  sale: { brand: 'brand', dark: 'brandDark', pale: 'brandPale' },
  milk: { brand: 'milk', dark: 'milk', pale: 'milkPale' },
  store: { brand: 'estore', dark: 'estore', pale: 'estorePale' },
} satisfies Record<string, Record<string, Tone>>;

function useSide(): Record<'brand' | 'dark' | 'pale', Tone> {
  const isStore = use(InStore);
  const isSale = useAppSelector((state) => state.user.mode.isDeliveryMode);
  return sides[isStore ? 'store' : isSale ? 'sale' : 'milk'];
}

/** The brand colour of the current side, for shared components. */
export const useBrand = () => color[useSide().brand];

/** A darker shade, for thin lines, small icons and small text on white. */
export const useBrandTone = () => useSide().dark;
export const useBrandDark = () => color[useBrandTone()];

/** The palest shade, for backgrounds. */
export const useBrandPale = () => color[useSide().pale];
