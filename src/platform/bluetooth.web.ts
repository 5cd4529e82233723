import type { bluetooth as android } from './bluetooth';
import { phone } from './webPhone';

export const bluetooth: typeof android = {
  start: async () => {},
  enable: async () => {},
  bonded: async () => phone.bonded,
  async bond(id) {
    const device = phone.nearby.find((one) => one.id === id);
    if (!device) throw new Error('No such device');
    phone.note('bond', id);
    phone.bonded.push(device);
  },
  openSettings: async () => phone.note('bluetoothSettings'),
  async scan(seconds) {
    setTimeout(() => {
      for (const device of phone.nearby) phone.emit('found', device);
    });
    setTimeout(() => phone.emit('scanStopped'), seconds * 1000);
  },
  onScan(found, stopped) {
    const listeners = [phone.on('found', found), phone.on('scanStopped', stopped)];
    return () => {
      for (const end of listeners) end();
    };
  },
};
