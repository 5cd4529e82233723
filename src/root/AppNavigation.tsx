import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { ErrorBoundary } from '../components/ErrorBoundary';
import { Messages } from '../components/Messages';
import { lazy } from '../core/lazy';
import { navigationRef } from '../core/navigation';
import { useBrand } from '../core/side';
import { type State, store, useAppSelector } from '../core/store';
import { color } from '../core/theme';
import { setFrameColor } from '../platform/frameColor';
import { ErrorHandler } from './ErrorHandler';
import { FixLoader } from './FixLoader';
import { InitialAppRequiredDataLoad } from './InitialAppRequiredDataLoad';
import { LanguagePicker } from './LanguagePicker';
import { PushNotification } from './PushNotification';

// Each tree comes with its first screen: who signs in loads no drawer, who is signed in no sign-in form.
const AuthNavigator = lazy(() => import('../navigation/AuthNavigator'));
const SaleDrawer = lazy(() => import('../navigation/SaleDrawer'));
const MilkDrawer = lazy(() => import('../navigation/MilkDrawer'));

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: color.page } };
const ignore = () => undefined;

const treeOf = ({ user, mode }: State['user']) => (!user.loggedIn ? AuthNavigator : mode.isDeliveryMode ? SaleDrawer : MilkDrawer);

/** Loads the screens that the user will see. Those that cannot be loaded tell so when they are drawn. */
export const preloadTree = () =>
  treeOf(store.getState().user)
    .preload()
    .catch(() => undefined);

/** The tree of screens follows the store: nothing navigates for a sign-in, a sign-out or a change of side. */
export function AppNavigation() {
  const loggedIn = useAppSelector((state) => state.user.user.loggedIn);
  const Tree = useAppSelector((state) => treeOf(state.user));
  const brand = useBrand();
  useEffect(() => setFrameColor(brand), [brand]);
  return (
    <>
      <StatusBar barStyle="light-content" />
      <ErrorHandler />
      <FixLoader />
      <Messages />
      <LanguagePicker />
      {loggedIn && <InitialAppRequiredDataLoad after={preloadTree} />}
      <NavigationContainer ref={navigationRef} theme={theme} onUnhandledAction={ignore} documentTitle={{ enabled: false }}>
        <ErrorBoundary>
          <PushNotification />
          <Tree />
        </ErrorBoundary>
      </NavigationContainer>
    </>
  );
}
