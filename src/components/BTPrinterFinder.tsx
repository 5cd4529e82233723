import { type Ref, useImperativeHandle, useState } from 'react';
import { t } from '../core/i18n';
import { btPermissions } from '../core/Lib/phonePermissions';
import { showSnackbarMessage } from '../core/messages';
import { type BluetoothDevice, bluetooth } from '../platform/bluetooth';
import { printerPort } from '../platform/printerPort';
import { ScannedBTDevicesModal } from './ScannedBTDevicesModal';

export type PrinterFinder = { findAndBondDevice: () => Promise<void> };

type Props = {
  ref: Ref<PrinterFinder>;
  /** Called once the phone is paired with a device, to print. */
  callback: () => void;
};

/**
 * Makes sure that the phone is paired with a printer. The screen that prints renders this, and calls `findAndBondDevice()` of its ref. The
 * code that prints then picks the printer itself.
 */
export function BTPrinterFinder({ ref, callback }: Props) {
  const [listed, setListed] = useState(false);
  const [isScanning, setScanning] = useState(false);
  const [devices, setDevices] = useState<BluetoothDevice[]>([]);
  const [pairing, setPairing] = useState<string>();

  async function findAndBondDevice() {
    const { success } = await btPermissions(() => undefined);
    if (!success) return;
    try {
      if (!(await bluetooth.enable())) throw new Error(t('collection.message.bluetoothIsOff'));
      if ((await printerPort.bluetoothPrinters()).some(({ mayPrint }) => mayPrint)) return callback();
      setListed(true);
      if (!isScanning) void search();
    } catch (failure) {
      showFailure(failure);
    }
  }
  useImperativeHandle(ref, () => ({ findAndBondDevice }));

  async function search() {
    setScanning(true);
    await bluetooth.search((found) => setDevices((known) => withDevice(known, found))).catch(showFailure);
    setScanning(false);
  }

  async function bondDevice({ id }: BluetoothDevice) {
    setPairing(id);
    try {
      await bluetooth.pair(id);
    } catch {
      return showSnackbarMessage({ message: 'Failed to connect', isError: true });
    } finally {
      setPairing(undefined);
    }
    callback();
    setListed(false);
  }

  return (
    <ScannedBTDevicesModal
      visible={listed}
      onClose={() => setListed(false)}
      devices={devices}
      isScanning={isScanning}
      pairing={pairing}
      onSelect={(device) => void bondDevice(device)}
    />
  );
}

function showFailure(failure: unknown) {
  const message = failure instanceof Error ? failure.message : String(failure || t('error.500'));
  showSnackbarMessage({ message, isError: true, delay: 200 });
}

/** Adds a device to the list. One that is found again keeps its place. */
function withDevice(known: BluetoothDevice[], { id, name }: BluetoothDevice) {
  const device = { id, name: name || 'NO NAME' };
  return known.some((one) => one.id === id) ? known.map((one) => (one.id === id ? device : one)) : [...known, device];
}
