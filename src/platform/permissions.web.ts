/*
 * Reads answers from phone.permissions; a request stores "granted" only where there is no answer,
 * so a preset refusal stays.
 */
import type { permissions as android } from './permissions';
import { phone } from './webPhone';

export const permissions: typeof android = {
  check: async (what) => phone.permissions[what] ?? 'denied',
  async request(what) {
    phone.note('permission', what);
    phone.permissions[what] ??= 'granted';
    return phone.permissions[what];
  },
  openSettings: async () => phone.note('settings'),
};
