// biome-ignore lint/correctness/useReactNativePlatformComponents: the browser has permissions.web.ts
import { Linking, type Permission as Name, PermissionsAndroid, Platform } from 'react-native';

export type Permission = 'notifications' | 'contacts' | 'camera' | 'location' | 'storage' | 'bluetooth';
/** Denied: the system may ask again. Blocked: only its settings page can change it. */
export type Answer = 'granted' | 'denied' | 'blocked';

const { PERMISSIONS: P } = PermissionsAndroid;

/** The permissions to request from Android; none if its version doesn't require any. */
function names(what: Permission): Name[] {
  const level = Number(Platform.Version);
  switch (what) {
    case 'notifications':
      return level >= 33 ? [P.POST_NOTIFICATIONS] : [];
    case 'contacts':
      return [P.READ_CONTACTS];
    case 'camera':
      return [P.CAMERA];
    case 'location':
      // Newer versions of Android ignore a request for the precise location alone.
      return [P.ACCESS_FINE_LOCATION, P.ACCESS_COARSE_LOCATION];
    case 'storage':
      return level < 30 ? [P.WRITE_EXTERNAL_STORAGE] : [];
    case 'bluetooth':
      return level >= 31 ? [P.BLUETOOTH_SCAN, P.BLUETOOTH_CONNECT] : [];
  }
}

export const permissions = {
  /** Never returns `blocked`, since Android reveals that only when a permission is requested. */
  async check(what: Permission): Promise<Answer> {
    const held = await Promise.all(names(what).map((name) => PermissionsAndroid.check(name)));
    const enough = what === 'location' ? held.some(Boolean) : held.every(Boolean);
    return enough ? 'granted' : 'denied';
  },
  async request(what: Permission): Promise<Answer> {
    if ((await permissions.check(what)) === 'granted') return 'granted';
    const answers = Object.values(await PermissionsAndroid.requestMultiple(names(what)));
    if (what === 'location' && answers.includes('granted')) return 'granted';
    if (answers.includes('never_ask_again')) return 'blocked';
    return answers.includes('denied') ? 'denied' : 'granted';
  },
  openSettings: () => Linking.openSettings(),
};
