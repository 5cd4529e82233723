import { requireNativeModule } from 'expo';

/** Carries bytes to a thermal printer. */
export interface PrinterPort {
  /** Those that are paired with the phone. */
  bluetoothPrinters: () => Promise<{ name: string; address: string }[]>;
  writeBluetooth: (address: string, base64: string) => Promise<void>;
}

export const printerPort = requireNativeModule<PrinterPort>('ReceiptPort'); // modules/receipt-port
