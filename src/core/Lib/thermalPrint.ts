import { printerPort } from '../../platform/printerPort';
import { showSnackbarMessage } from '../messages';
import { printOf } from './escpos';

/** Prints a receipt of the service on the first paired printer (58 mm paper, 32 characters a line) and shows the result. */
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
