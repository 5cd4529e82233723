/*
 * Offers two ways to print: the A4 button runs the function handed in by the parent, and the
 * thermal button first looks for a printer. The receipt data is fetched in the finder's callback,
 * not at the press.
 */
import { useRef } from 'react';
import { BTPrinterFinder, type PrinterFinder } from '../../components/BTPrinterFinder';
import { thermalPrint } from '../../core/Lib/thermalPrint';
import type { InvoiceType } from './invoice';
import { thermalPrinterPrintData } from './invoiceActions';
import { ShareTarget, ShareTargets } from './ShareTarget';

type Props = { invoiceId: number; invoiceType: InvoiceType; onPrintPage: () => Promise<void> };

/** Prints an invoice on A4 paper with the phone's print dialog, or on a paired thermal printer. */
export function PrintInvoiceComponent({ invoiceId, invoiceType, onPrintPage }: Props) {
  // The finder is driven through this ref. It must stay rendered beside the buttons, or the
  // thermal press does nothing.
  const finder = useRef<PrinterFinder>(null);

  async function fetchThermalPrintDataAndPrint() {
    const { printData } = await thermalPrinterPrintData({ invoiceId, invoiceType });
    // Without print data nothing is sent to the printer.
    if (printData) await thermalPrint(printData);
  }

  return (
    <ShareTargets>
      <ShareTarget lines={['A4 Size']} icon={{ name: 'print' }} onPress={onPrintPage} />
      <ShareTarget lines={['Thermal', '(58MM)']} icon={{ name: 'receipt' }} onPress={() => finder.current?.findAndBondDevice()} />
      <BTPrinterFinder ref={finder} callback={() => void fetchThermalPrintDataAndPrint()} />
    </ShareTargets>
  );
}
