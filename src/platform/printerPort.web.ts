import type { PrinterPort } from './printerPort';
import { phone } from './webPhone';

// biome-ignore lint/suspicious/noControlCharactersInRegex: the printer's commands, which nobody sees on the paper
const commands = /\x1b@|\x1b[a\-EJ][\s\S]|\x1d[!V][\s\S]/g;

export const printerPort: PrinterPort = {
  bluetoothPrinters: async () => phone.bonded.map(({ id, name }) => ({ name: name ?? id, address: id })),
  writeBluetooth: async (address, base64) => phone.note('printed', { address, text: atob(base64).replace(commands, '') }),
};
