import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { ErrorBoundary } from '../components/ErrorBoundary';
import { Messages } from '../components/window/Messages';
import { lazy } from '../core/lazy';
import { noteScreen } from '../core/messages';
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
const trees = {
  signedOut: lazy(() => import('../navigation/AuthNavigator')),
  sale: lazy(() => import('../navigation/SaleDrawer')),
  milk: lazy(() => import('../navigation/MilkDrawer')),
};

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: color.page } };
const ignore = () => undefined;

const appName = globalThis.document?.title;
/** A screen reader reads it out with each new screen of a browser. */
const pageTitle = { formatter: (options?: { title?: string }) => options?.title ?? appName };

const treeOf = ({ user, mode }: State['user']) => (!user.loggedIn ? 'signedOut' : mode.isDeliveryMode ? 'sale' : 'milk');

/** Loads the screens that the user will see. Those that cannot be loaded tell so when they are drawn. */
export const preloadTree = () => trees[treeOf(store.getState().user)].preload().catch(() => undefined);

/** The tree of screens follows the store: nothing navigates for a sign-in, a sign-out or a change of side. */
export function AppNavigation() {
  const loggedIn = useAppSelector((state) => state.user.user.loggedIn);
  const tree = useAppSelector((state) => treeOf(state.user));
  const Tree = trees[tree];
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
      <PushNotification />
      {/* A tree would else begin with those screens of the one before that it has too. */}
      <NavigationContainer
        key={tree}
        ref={navigationRef}
        theme={theme}
        onStateChange={noteScreen}
        onUnhandledAction={ignore}
        documentTitle={pageTitle}
      >
        <ErrorBoundary>
          <Tree />
        </ErrorBoundary>
      </NavigationContainer>
    </>
  );
}
