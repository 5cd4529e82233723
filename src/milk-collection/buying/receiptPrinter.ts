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

let lastPrint: Promise<unknown> = Promise.resolve();

/** Receipts come out one after the other: while one is printed, the printer takes no other. What fails is not told. */
export function printReceipt(choice: ReceiptPrinterChoice | undefined, receipt?: string) {
  if (!choice || !receipt || isEmpty(receipt)) return;
  lastPrint = lastPrint.then(() => write(choice, printOf(receipt, { beeps: true }))).catch(() => undefined);
}
