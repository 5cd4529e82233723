import { printerPort } from '../../platform/printerPort';
import { encode, layOut } from './escpos';

/** Prints a text of the service on the first paired printer: paper of 58 mm, 32 letters a line. */
export async function thermalPrint(text: string) {
  const [printer] = await printerPort.bluetoothPrinters();
  if (!printer) throw new Error('No paired printer found');
  const bytes = Array.from(encode(layOut(text)), (byte) => String.fromCharCode(byte));
  await printerPort.writeBluetooth(printer.address, btoa(bytes.join('')));
}
