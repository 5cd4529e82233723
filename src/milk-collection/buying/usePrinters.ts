/*
 * Keeps a list of printers for one kind of connection at a time and tests a chosen one by
 * connecting to it. A Bluetooth search starts on mount, and a later call to `search` replaces it.
 * Searches and connection attempts share the token in `newest`, which each compares after waiting,
 * before it changes the state or shows an error. Failures end in a popup instead of being thrown.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Popup } from '../../components/window/Popup';
import { type TextKey, t } from '../../core/i18n';
import { btPermissions } from '../../core/Lib/phonePermissions';
import { bluetooth } from '../../platform/bluetooth';
import { printerPort } from '../../platform/printerPort';
import { connectPrinter, type ReceiptPrinterChoice } from './receiptPrinter';

export type FoundPrinter = { name: string; detail?: string; choice: ReceiptPrinterChoice };

const showError = (title: TextKey, textBody: string) => Popup.show({ type: 'Danger', title: t(title), textBody, callback: Popup.hide });
const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : String(failure));

async function pairedPrinters(): Promise<FoundPrinter[]> {
  const printers = await printerPort.bluetoothPrinters();
  // The choice starts with a `space` of 0; `connect` takes its choice separately, so a caller can
  // pass another value.
  return printers.map(({ name, address }) => ({ name, detail: `Mac: ${address}`, choice: { isBluetooth: true, address, space: 0 } }));
}
async function pluggedPrinters(): Promise<FoundPrinter[]> {
  const printers = await printerPort.usbPrinters();
  return printers.map((printer) => ({ name: printer.device_name, choice: { isBluetooth: false, printer } }));
}

/** Finds Bluetooth or USB printers, and checks whether the chosen one can be reached. */
export function usePrinters(onRefused: () => void) {
  const [isBluetooth, setBluetooth] = useState(true);
  const [isSearching, setSearching] = useState(true);
  const [printers, setPrinters] = useState<FoundPrinter[]>([]);
  const [connecting, setConnecting] = useState<FoundPrinter>();
  /** Identifies the latest search. Results are ignored if the user has switched to the other kind or closed the dialog meanwhile. */
  const newest = useRef<object>(undefined);

  async function search(wantsBluetooth: boolean) {
    const mine = {};
    newest.current = mine;
    setBluetooth(wantsBluetooth);
    setPrinters([]);
    setSearching(true);
    // The token is a new object, so even two searches of the same kind differ.
    const isOld = () => newest.current !== mine;
    // A failure becomes an empty list, so the code below still runs and ends the searching state.
    const found = await (wantsBluetooth ? findPaired(isOld) : pluggedPrinters()).catch((failure) => {
      if (!isOld()) showError('collection.message.findDevicesError', messageOf(failure));
      return [];
    });
    if (isOld()) return;
    setPrinters(found);
    setSearching(false);
  }

  async function findPaired(isOld: () => boolean) {
    // The user may switch to USB while the permission is being asked for. Without the second
    // check, Bluetooth would still be turned on for the abandoned search.
    if (!(await btPermissions(onRefused)).success || isOld()) return [];
    if (await bluetooth.enable()) return pairedPrinters();
    if (!isOld()) showError('collection.message.bluetoothIsOff', t('collection.message.youRefusedEnableBluetooth'));
    return [];
  }

  const begin = useEffectEvent(() => void search(true));
  useEffect(() => {
    begin();
    return () => {
      newest.current = undefined;
    };
  }, []);

  /** Returns whether the printer can be reached. If not, the user has seen the error. */
  async function connect(printer: FoundPrinter, choice: ReceiptPrinterChoice) {
    const mine = newest.current;
    setConnecting(printer);
    // Both outcomes become a value: undefined for success, otherwise the message. Comparing with
    // undefined keeps an empty message a failure.
    const failure = await connectPrinter(choice).then(
      () => undefined,
      (reason) => messageOf(reason),
    );
    if (newest.current !== mine) return false;
    setConnecting(undefined);
    if (failure !== undefined) showError('collection.message.failedToConnect', failure);
    return failure === undefined;
  }

  return { isBluetooth, isSearching, printers, connecting, search, connect };
}
