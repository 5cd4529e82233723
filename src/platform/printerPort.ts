import { requireNativeModule } from 'expo';

export type UsbPrinter = { device_name: string; vendor_id: number; product_id: number };

/** Sends data to a thermal printer. Empty data only checks whether the printer can be reached. */
export interface PrinterPort {
  /** The Bluetooth devices that are paired with the phone, printers first. `mayPrint` is false for headphones and the like. */
  bluetoothPrinters: () => Promise<{ name: string; address: string; mayPrint: boolean }[]>;
  writeBluetooth: (address: string, base64: string) => Promise<void>;
  /** Draws a line whose letters the printer lacks. Returns the command that prints it, as base64. `side`: 0 left, 1 centre, 2 right. */
  drawLine: (text: string, side: number, isBold: boolean, isBig: boolean) => string;
  usbPrinters: () => Promise<UsbPrinter[]>;
  /** The system may ask the user first. */
  writeUsb: (vendorId: number, productId: number, base64: string) => Promise<void>;
}

export const printerPort = requireNativeModule<PrinterPort>('ReceiptPort'); // modules/receipt-port
