/*
 * Notes shown notices on the simulated phone and takes presses from it.
 */
import type { notices as android } from './notices';
import { phone } from './webPhone';

export const notices: typeof android = {
  show: async (message, channel) => phone.note('notice', { message, channel }),
  onPress: (handler) => phone.on('press', handler),
};
