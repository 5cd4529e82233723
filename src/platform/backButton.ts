import { BackHandler } from 'react-native';

export const backButton = {
  /** Adds a handler. The newest one runs first; if it returns true, the others don't run. Returns a function that removes it. */
  listen(handler: () => boolean) {
    const listener = BackHandler.addEventListener('hardwareBackPress', handler);
    return () => listener.remove();
  },
};

export const exitApp = () => BackHandler.exitApp();
