import { Linking } from 'react-native';
import BleManager from 'react-native-ble-manager';

export interface BluetoothDevice {
  id: string;
  name?: string;
}

export const bluetooth = {
  start: (): Promise<void> => BleManager.start({ showAlert: false }),
  /** Has Bluetooth switched on; the system may ask the user. */
  enable: (): Promise<void> => BleManager.enableBluetooth(),
  bonded: (): Promise<BluetoothDevice[]> => BleManager.getBondedPeripherals(),
  bond: (id: string): Promise<void> => BleManager.createBond(id),
  /** The system's own page, where devices are paired. */
  openSettings: (): Promise<void> => Linking.sendIntent('android.settings.BLUETOOTH_SETTINGS'),
  /** Reports a device each time it is seen. */
  scan: (seconds: number): Promise<void> => BleManager.scan({ seconds, allowDuplicates: true }),
  /** Gives the function that ends it. */
  onScan(found: (device: BluetoothDevice) => void, stopped: () => void) {
    const listeners = [BleManager.onDiscoverPeripheral(found), BleManager.onStopScan(stopped)];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  },
};
