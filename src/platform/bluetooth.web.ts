/*
 * Imitates Bluetooth in a browser with the devices of `phone`, and notes what a real phone would
 * do.
 */
import type { bluetooth as android } from './bluetooth';
import { phone } from './webPhone';

export const bluetooth: typeof android = {
  enable: async () => true,
  async search(found) {
    phone.nearby.forEach(found);
    // Keeps the search running for three seconds after the devices are reported.
    await new Promise((resolve) => setTimeout(resolve, 3000));
  },
  async pair(id) {
    const device = phone.nearby.find((one) => one.id === id);
    if (!device) throw new Error('No such device');
    phone.note('pair', id);
    phone.bonded.push(device);
  },
  openSettings: async () => phone.note('bluetoothSettings'),
};
