import { printOf } from '../../core/Lib/escpos';
import { isEmpty } from '../../core/Lib/values';
import { printerPort, type UsbPrinter } from '../../platform/printerPort';

/** The printer for receipts. `space` is the number of empty lines below a receipt, which only Bluetooth printers support. */
export type ReceiptPrinterChoice = { isBluetooth: true; address: string; space: number } | { isBluetooth: false; printer: UsbPrinter };

const write = (choice: ReceiptPrinterChoice, bytes: string) =>
  choice.isBluetooth
    ? printerPort.writeBluetooth(choice.address, bytes)
    : printerPort.writeUsb(choice.printer.vendor_id, choice.printer.product_id, bytes);

/** Rejects if the printer can't be reached. */
export const connectPrinter = (choice: ReceiptPrinterChoice) => write(choice, '');

/** Resolves to whether the printer has accepted the last receipt. */
let lastPrint = Promise.resolve(true);
let newest = '';

/**
 * Prints receipts one after the other, since the printer can't accept another one meanwhile. Failures are not shown. After a failure,
 * only the newest of the waiting receipts is printed, since the sellers of the others have left by then.
 */
export function printReceipt(choice: ReceiptPrinterChoice | undefined, receipt?: string) {
  if (!choice || !receipt || isEmpty(receipt)) return;
  newest = receipt;
  lastPrint = lastPrint.then(async (isWorking) => {
    if (!isWorking && receipt !== newest) return false;
    return write(choice, printOf(receipt, { beeps: true })).then(
      () => true,
      () => false,
    );
  });
}
