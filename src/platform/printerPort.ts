import { requireNativeModule } from 'expo';

export type UsbPrinter = { device_name: string; vendor_id: number; product_id: number };

/** Carries bytes to a thermal printer. Without any bytes it only tells whether the printer can be reached. */
export interface PrinterPort {
  /** Those that are paired with the phone. */
  bluetoothPrinters: () => Promise<{ name: string; address: string }[]>;
  writeBluetooth: (address: string, base64: string) => Promise<void>;
  /** Those that are plugged in. */
  usbPrinters: () => Promise<UsbPrinter[]>;
  /** The system may ask the user first. */
  writeUsb: (vendorId: number, productId: number, base64: string) => Promise<void>;
}

export const printerPort = requireNativeModule<PrinterPort>('ReceiptPort'); // modules/receipt-port
