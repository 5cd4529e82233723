import { Linking } from 'react-native';
import BleManager from 'react-native-ble-manager';

export interface BluetoothDevice {
  id: string;
  name?: string;
}

export const bluetooth = {
  start: (): Promise<void> => BleManager.start({ showAlert: false }),
  /** Switches Bluetooth on. The system may ask the user first. */
  enable: (): Promise<void> => BleManager.enableBluetooth(),
  bonded: (): Promise<BluetoothDevice[]> => BleManager.getBondedPeripherals(),
  bond: (id: string): Promise<void> => BleManager.createBond(id),
  /** Opens the system's settings, where the user can pair devices. */
  openSettings: (): Promise<void> => Linking.sendIntent('android.settings.BLUETOOTH_SETTINGS'),
  /** Searches for devices. Each one is reported repeatedly. */
  scan: (seconds: number): Promise<void> => BleManager.scan({ seconds, allowDuplicates: true }),
  /** Returns a function that removes the listeners. */
  onScan(found: (device: BluetoothDevice) => void, stopped: () => void) {
    const listeners = [BleManager.onDiscoverPeripheral(found), BleManager.onStopScan(stopped)];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  },
};
