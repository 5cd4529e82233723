import { printerPort } from '../../platform/printerPort';
import { showSnackbarMessage } from '../messages';
import { printOf } from './escpos';

/** Prints a text of the service on the first paired printer, paper of 58 mm with 32 letters a line, and tells how it went. */
export async function thermalPrint(text: string) {
  try {
    const [printer] = await printerPort.bluetoothPrinters();
    if (!printer) throw new Error('No paired printer found');
    await printerPort.writeBluetooth(printer.address, printOf(text));
    showSnackbarMessage({ message: 'Print is done.', delay: 200 });
  } catch (failure) {
    showSnackbarMessage({ message: failure instanceof Error ? failure.message : String(failure), isError: true, delay: 200 });
  }
}
