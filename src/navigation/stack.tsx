import type { EventArg, NavigationAction } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType, ReactNode } from 'react';
import { ErrorBoundary } from '../components/ErrorBoundary';
import { titleOptions } from '../components/LongTitle';
import { t } from '../core/i18n';
import type { RouteName, Routes } from '../core/routes';
import { InStore } from '../core/side';
import type { Screens } from './screens';

export const Stack = createNativeStackNavigator<Routes>();

let closedAt = -Infinity;

/** Ignores a tap on Android's own arrow in the header right after a screen has closed, such as the second one of a double tap. */
export const screenListeners = {
  beforeRemove(event: EventArg<'beforeRemove', true, { action: NavigationAction }>) {
    // Only that arrow sends this action.
    if (event.data.action.type === 'POP' && performance.now() < closedAt + 400) event.preventDefault();
    else closedAt = performance.now();
  },
};

/** Limits a crash to the screen itself. Its header still leads back. */
export const screenLayout = ({ children }: { children: ReactNode }) => <ErrorBoundary>{children}</ErrorBoundary>;

/** The same in the colour of the online store. */
export const storeLayout = ({ children }: { children: ReactNode }) => screenLayout({ children: <InStore value>{children}</InStore> });

/** Turns a table of screens into the screens of a stack, with titles in the current language. */
export const screensOf = (screens: Partial<Screens<RouteName>>) =>
  Object.entries(screens).map(([name, [title, component]]) => (
    <Stack.Screen
      key={name}
      name={name as RouteName}
      // The table has already matched each screen with its route's parameters.
      component={component as ComponentType}
      options={title ? titleOptions(t(title)) : { headerShown: false }}
    />
  ));
