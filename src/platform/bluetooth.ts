import { Linking, Platform } from 'react-native';
import BleManager from 'react-native-ble-manager';
import { permissions } from './permissions';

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
  /** Searches for devices. Each one is reported repeatedly. Up to Android 11, a search finds nothing without the location permission. */
  async scan(seconds: number): Promise<void> {
    if (Number(Platform.Version) < 31) await permissions.request('location');
    await BleManager.scan({ seconds, allowDuplicates: true });
  },
  /** Returns a function that removes the listeners. */
  onScan(found: (device: BluetoothDevice) => void, stopped: () => void) {
    const listeners = [BleManager.onDiscoverPeripheral(found), BleManager.onStopScan(stopped)];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  },
};
