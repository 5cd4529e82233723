import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { ErrorBoundary } from '../components/ErrorBoundary';
import { Messages } from '../components/window/Messages';
import { lazy } from '../core/lazy';
import { noteScreenChange } from '../core/messages';
import { navigationRef } from '../core/navigation';
import { useBrand } from '../core/side';
import { type State, store, useAppSelector } from '../core/store';
import { color } from '../core/theme';
import AuthNavigator from '../navigation/AuthNavigator';
import { setFrameColor } from '../platform/frameColor';
import { ErrorHandler } from './ErrorHandler';
import { FixLoader } from './FixLoader';
import { InitialAppRequiredDataLoad } from './InitialAppRequiredDataLoad';
import { LanguagePicker } from './LanguagePicker';
import { PushNotification } from './PushNotification';

// The drawers are loaded separately, since a user who has not signed in doesn't need them.
const trees = {
  signedOut: AuthNavigator,
  sale: lazy(() => import('../navigation/SaleDrawer')),
  milk: lazy(() => import('../navigation/MilkDrawer')),
};

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: color.page } };
const ignore = () => undefined;

const appName = globalThis.document?.title;
/** In a browser, screen readers read the title aloud on each new screen. */
const pageTitle = { formatter: (options?: { title?: string }) => options?.title ?? appName };

const treeOf = ({ user, mode }: State['user']) => (!user.loggedIn ? 'signedOut' : mode.isDeliveryMode ? 'sale' : 'milk');

/** Loads the code of the first screens. If that fails, they show the error when they render. */
export async function preloadTree() {
  const tree = treeOf(store.getState().user);
  if (tree !== 'signedOut') await trees[tree].preload().catch(() => undefined);
}

/** The store decides which screens exist, so a sign-in, a sign-out or a change of side needs no navigation. */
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
      {/* The key resets the stack. Otherwise, screens that both trees have would stay open. */}
      <NavigationContainer
        key={tree}
        ref={navigationRef}
        theme={theme}
        onStateChange={noteScreenChange}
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
