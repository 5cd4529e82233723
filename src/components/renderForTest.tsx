/*
 * Mounts a component on the store that the app's modules import too, so state left there by one
 * render is still present at the next one in the same test file.
 */
import { render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { store } from '../core/store';
import { Messages } from './window/Messages';
import { OverlayHost } from './window/Overlay';

/**
 * Given in advance, because `SafeAreaProvider` renders no children until it knows the insets.
 */
const metrics = { frame: { x: 0, y: 0, width: 412, height: 915 }, insets: { top: 24, left: 0, right: 0, bottom: 48 } };

/** Renders a component as in the app, with the store, overlays and messages. */
export const renderForTest = (widget: ReactNode) =>
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <OverlayHost>
          {widget}
          <Messages />
        </OverlayHost>
      </SafeAreaProvider>
    </Provider>,
  );
