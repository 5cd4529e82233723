import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { ErrorBoundary } from '../components/ErrorBoundary';
import { Spinner } from '../components/Spinner';
import { OverlayHost } from '../components/window/Overlay';
import { showLanguage, t } from '../core/i18n';
import { lazy } from '../core/lazy';
import { showAlert } from '../core/messages';
import { goBack } from '../core/navigation';
import { restoreStore } from '../core/persistence';
import { store } from '../core/store';
import { touchHandlers } from '../core/taps';
import { color } from '../core/theme';
import { backButton, exitApp } from '../platform/backButton';
import { splash } from '../platform/splash';
import { AppNavigation, preloadTree } from './AppNavigation';

void splash.keep();

/** Starts before the first render, so that the saved data loads meanwhile. */
const isRestored = restoreStore().then(() => Promise.all([showLanguage(store.getState().user.lang.locale), preloadTree()]));

/** For development: all shared components on one page, at `#gallery` in the browser. */
const isGallery = __DEV__ && globalThis.location?.hash === '#gallery';
const Gallery = __DEV__ ? lazy(() => import('../gallery/Gallery')) : () => null;

/** Restores the signed-in user before it shows any screen, so that no wrong one flashes up. */
export default function App() {
  const [restored, setRestored] = useState(false);

  useEffect(() => {
    void isRestored.then(() => setRestored(true));
    return backButton.listen(onBack);
  }, []);
  useLayoutEffect(() => {
    if (restored) splash.hide();
  }, [restored]);

  return (
    <Provider store={store}>
      <SafeAreaProvider>
        {restored ? (
          <View {...touchHandlers} style={styles.fill}>
            <OverlayHost>
              <ErrorBoundary>{isGallery ? <Gallery /> : <AppNavigation />}</ErrorBoundary>
            </OverlayHost>
          </View>
        ) : (
          <LoadingIndicator />
        )}
      </SafeAreaProvider>
    </Provider>
  );
}

const LoadingIndicator = () => (
  <View style={styles.waiting}>
    <Spinner size="large" color={color.brand} />
  </View>
);

/** Handles the back button if no screen, dialog or menu has done so. */
function onBack() {
  if (!goBack()) {
    showAlert({
      title: t('btn.exitApp'),
      message: t('message.exitMessage'),
      buttons: [
        { text: t('btn.cancel'), cancel: true },
        { text: t('btn.exitingApp'), onPress: exitApp },
      ],
    });
  }
  return true;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.white },
});
