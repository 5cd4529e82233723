import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native';
import type { RouteName, Routes } from './routes';

export const navigationRef = createNavigationContainerRef<Routes>();

type Params<Name extends RouteName> = undefined extends Routes[Name] ? [params?: Routes[Name]] : [params: Routes[Name]];

/**
 * Opens a screen from anywhere. A screen that already lies in the stack is returned to as it was left, and those above it
 * close; asked to show something else, it begins anew. A name that the shown stack does not hold, or a call before there is a
 * stack, does nothing.
 */
export function navigate<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
  if (!navigationRef.isReady()) return;
  const held = navigationRef.getRootState()?.routes.findLast((route) => route.name === name);
  if (held && !isSame(held.params, params)) beginAnew(name, params);
  else navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }));
}
const isSame = (held: unknown, wanted: unknown) => JSON.stringify(held ?? {}) === JSON.stringify(wanted ?? {});

function beginAnew(name: string, params?: object) {
  navigationRef.dispatch(StackActions.popTo(name, params));
  navigationRef.dispatch(StackActions.replace(name, params));
}

/**
 * Puts a screen in the place of the one on top, such as the next step of a wizard. Where the same one lies in the stack
 * already, as the list from which a wizard was opened, the new one takes its place too.
 */
export function replace<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
  if (navigationRef.isReady()) beginAnew(name, params);
}

/** Opens a screen over the others, also where it lies among them already: the way back leads to that one too. */
export function push<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.push(name, params));
}

/** Leaves nothing but this one screen. */
export function reset<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));
}

/** Closes the screen on top; tells whether there was one to go back from. */
export function goBack() {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}
