/*
 * Simulates printers from the lists on `phone`. Both write methods look up the printer, then
 * `print` notes the decoded text without its commands.
 */
import type { PrinterPort } from './printerPort';
import { phone } from './webPhone';

// biome-ignore lint/suspicious/noControlCharactersInRegex: the printer's commands, which nobody sees on the paper
const commands = /\x1b@|\x1b[a\-EJ][\s\S]|\x1bB[\s\S]{2}|\x1d[!V][\s\S]/g;

/**
 * The callers are async, so this error reaches them as a rejected promise.
 */
function print(isThere: boolean, printer: object, base64: string) {
  if (!isThere) throw new Error('The printer does not answer');
  if (base64) phone.note('printed', { ...printer, text: atob(base64).replace(commands, '') });
}

export const printerPort: PrinterPort = {
  bluetoothPrinters: async () => phone.bonded.map(({ id, name }) => ({ name: name ?? id, address: id, mayPrint: true })),
  writeBluetooth: async (address, base64) =>
    print(
      phone.bonded.some(({ id }) => id === address),
      { address },
      base64,
    ),
  // btoa throws on characters beyond Latin-1, so whatever is not printable ASCII becomes "?": "₹5"
  // gives "?5" and a line feed.
  drawLine: (text) => btoa(`${text.replace(/[^ -~]/g, '?')}\n`),
  usbPrinters: async () => phone.usbPrinters,
  writeUsb: async (vendor, product, base64) =>
    print(
      phone.usbPrinters.some(({ vendor_id, product_id }) => vendor_id === vendor && product_id === product),
      { vendor, product },
      base64,
    ),
};
