import { printOf } from '../../core/Lib/escpos';
import { isEmpty } from '../../core/Lib/values';
import { printerPort, type UsbPrinter } from '../../platform/printerPort';

/** The printer beside the scale. Only for a Bluetooth printer can there be more empty paper below a receipt. */
export type ReceiptPrinterChoice = { isBluetooth: true; address: string; space: number } | { isBluetooth: false; printer: UsbPrinter };

const write = (choice: ReceiptPrinterChoice, bytes: string) =>
  choice.isBluetooth
    ? printerPort.writeBluetooth(choice.address, bytes)
    : printerPort.writeUsb(choice.printer.vendor_id, choice.printer.product_id, bytes);

/** Fails when the printer can't be reached. */
export const connectPrinter = (choice: ReceiptPrinterChoice) => write(choice, '');

/** Resolves to whether the printer took it. */
let lastPrint = Promise.resolve(true);
let newest = '';

/**
 * Receipts come out one after the other: while one is printed, the printer takes no other. What fails is not told. After a
 * failure only the newest comes out: those who waited for theirs have gone, and somebody else stands there.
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
