import { requireNativeModule } from 'expo';

export type UsbPrinter = { device_name: string; vendor_id: number; product_id: number };

/** Sends data to a thermal printer. Empty data only checks whether the printer can be reached. */
export interface PrinterPort {
  /** All Bluetooth devices that are paired with the phone, printers first. */
  bluetoothPrinters: () => Promise<{ name: string; address: string }[]>;
  writeBluetooth: (address: string, base64: string) => Promise<void>;
  usbPrinters: () => Promise<UsbPrinter[]>;
  /** The system may ask the user first. */
  writeUsb: (vendorId: number, productId: number, base64: string) => Promise<void>;
}

export const printerPort = requireNativeModule<PrinterPort>('ReceiptPort'); // modules/receipt-port
