import { NavigationContext } from '@react-navigation/native';
import { type ComponentRef, use, useCallback, useEffect, useRef } from 'react';
import { Dimensions, type View } from 'react-native';
import { createSignal } from '../core/signal';

/** How far up each foot on show reaches: buttons that stay, tabs, the floating button. */
const feet = createSignal<ReadonlyMap<object, number>>(new Map());

function setFoot(foot: object, height?: number) {
  const next = new Map(feet.get());
  if (height === undefined) next.delete(foot);
  else next.set(foot, height);
  feet.set(next);
}

/** What messages leave free, so that they never lie over the button that is needed next. */
export const useRoomUnderMessages = () => Math.max(0, ...feet.use().values());

/**
 * For the view that holds the foot of a screen or sheet: `<View {...useFootRoom()}>`. It counts while its screen is on top.
 * What slides in is measured again once it stands.
 */
export function useFootRoom({ moving = false } = {}) {
  const ref = useRef<ComponentRef<typeof View>>(null);
  // A sheet stands outside the screens.
  const navigation = use(NavigationContext);
  const measure = useCallback(() => {
    if (navigation?.isFocused() === false) return;
    ref.current?.measureInWindow((_, y) => {
      // The answer may come after the foot has gone, and would then keep its room for good.
      if (ref.current) setFoot(ref, Dimensions.get('window').height - y);
    });
  }, [navigation]);

  useEffect(() => {
    const leave = () => setFoot(ref);
    const stops = [navigation?.addListener('focus', measure), navigation?.addListener('blur', leave), leave];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [navigation, measure]);
  useEffect(() => {
    if (!moving) measure();
  }, [moving, measure]);
  return { ref, onLayout: measure, collapsable: false };
}
