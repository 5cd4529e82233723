import { BackHandler } from 'react-native';

export const backButton = {
  /** The newest handler is asked first; one that returns true has used the press up. Gives the function that ends it. */
  listen(handler: () => boolean) {
    const listener = BackHandler.addEventListener('hardwareBackPress', handler);
    return () => listener.remove();
  },
};

export const exitApp = () => BackHandler.exitApp();
