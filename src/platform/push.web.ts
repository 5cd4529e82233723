/*
 * Takes the token and messages from the simulated phone; onOpened first passes on
 * phone.openedWith, if set, then listens for more.
 */
import type { push as android } from './push';
import { phone } from './webPhone';

export const push: typeof android = {
  token: async () => phone.pushToken,
  addChannel: async () => null,
  onMessage: (handler) => phone.on('push', handler),
  onOpened(handler) {
    if (phone.openedWith) handler(phone.openedWith);
    return phone.on('opened', handler);
  },
  show: (message, channel) => phone.note('notification', { message, channel }),
};
