import { type NativeModule, requireNativeModule } from 'expo';
import { enableNetworkProviderAsync } from 'expo-location';
import { Linking, Platform } from 'react-native';
import { permissions } from './permissions';

export interface BluetoothDevice {
  id: string;
  name?: string;
}

declare class Port extends NativeModule<{ found: (device: BluetoothDevice) => void }> {
  switchBluetoothOn: () => Promise<boolean>;
  search: () => Promise<void>;
  pair: (id: string) => Promise<void>;
}
const port = requireNativeModule<Port>('ReceiptPort'); // modules/receipt-port

export const bluetooth = {
  /** Switches Bluetooth on. The system asks the user first; this returns false if they refuse. Rejects if the phone has no Bluetooth. */
  enable: () => port.switchBluetoothOn(),
  /** Searches for devices for about 12 s. Each one may be reported repeatedly, at first without a name. */
  async search(found: (device: BluetoothDevice) => void) {
    // Up to Android 11, a search finds nothing without the location permission, or while the phone's location is off.
    if (Number(Platform.Version) < 31) {
      await permissions.request('location');
      await enableNetworkProviderAsync().catch(() => undefined);
    }
    const listener = port.addListener('found', found);
    await port.search().finally(() => listener.remove());
  },
  /** Pairs the phone with a device. The system may ask the user for its code. */
  pair: (id: string) => port.pair(id),
  /** Opens the system's settings, where the user can pair devices. */
  openSettings: (): Promise<void> => Linking.sendIntent('android.settings.BLUETOOTH_SETTINGS'),
};
