import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native';
import type { RouteName, Routes } from './routes';

export const navigationRef = createNavigationContainerRef<Routes>();

type Params<Name extends RouteName> = undefined extends Routes[Name] ? [params?: Routes[Name]] : [params: Routes[Name]];

/**
 * Opens a screen from anywhere. If it is already in the stack, the screens above it close and it shows as the user left it; with other
 * parameters it starts anew. Does nothing if the current stack has no such screen, or before there is a stack.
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
 * Replaces the top screen, for example by the next step of a wizard. If the new screen is already in the stack, such as the list that
 * opened the wizard, it replaces that one and everything above it.
 */
export function replace<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
  if (navigationRef.isReady()) beginAnew(name, params);
}

/** Opens a screen on top of the others, even if it is already in the stack. The way back then leads to that one too. */
export function push<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.push(name, params));
}

/** Replaces the whole stack with this screen. */
export function reset<Name extends RouteName>(name: Name, ...[params]: Params<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));
}

/** Closes the top screen. Returns false if there is nothing to go back to. */
export function goBack() {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}
