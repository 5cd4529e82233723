import { type ComponentRef, useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { BUY_TYPES } from '../../core/slices/milkCollection/buyTypes';
import type { SellerProduct } from '../../core/slices/milkCollection/sellers';

/** In the order in which they are typed. */
export const figures = ['fat', 'snf', 'quantity', 'rate'] as const;
export type Figure = (typeof figures)[number];
export type Place = 'code' | Figure;

/** What is measured first of a product. */
export const firstFigure = (product?: SellerProduct): Figure => (!product || product.buy_type === BUY_TYPES.fixRate ? 'quantity' : 'fat');

/**
 * Puts the cursor where the next figure goes, also into a field that only shows with the next seller. Until the form is ready
 * there is none: what is typed too early would end in the wrong field.
 */
export function useCursor(start: Place, isReady: boolean) {
  const fields = useRef<{ [Name in Place]?: ComponentRef<typeof TextInput> | null }>({});
  const [aim, setAim] = useState({ place: start, isBegun: false });
  useEffect(() => {
    if (!isReady) return;
    const field = fields.current[aim.place];
    // Where it stands already, such as after an unknown code, the next key has to take the place of what is there.
    if (field?.isFocused() && !aim.isBegun) field.blur();
    field?.focus();
  }, [aim, isReady]);
  return {
    /** `isBegun`: what stands there is still being typed. */
    goTo: (place: Place, isBegun = false) => setAim({ place, isBegun }),
    /** Whether the next key takes the place of what stands there. */
    selects: (place: Place) => !(aim.isBegun && aim.place === place),
    fieldRef: (place: Place) => (field: ComponentRef<typeof TextInput> | null) => {
      fields.current[place] = field;
    },
  };
}
