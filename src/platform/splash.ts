import * as SplashScreen from 'expo-splash-screen';

export const splash = {
  /** Call it before anything is drawn, else the system hides the picture by itself. */
  keep: () => SplashScreen.preventAutoHideAsync(),
  hide() {
    SplashScreen.setOptions({ fade: true });
    SplashScreen.hide();
  },
};
