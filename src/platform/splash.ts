import * as SplashScreen from 'expo-splash-screen';

export const splash = {
  /** Call this before the first render. Otherwise, the system hides the splash screen by itself. */
  keep: () => SplashScreen.preventAutoHideAsync(),
  hide() {
    SplashScreen.setOptions({ fade: true });
    SplashScreen.hide();
  },
};
