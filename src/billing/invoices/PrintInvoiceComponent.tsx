import { useRef } from 'react';
import { View } from 'react-native';
import { BTPrinterFinder, type PrinterFinder } from '../../components/BTPrinterFinder';
import { thermalPrint } from '../../core/Lib/thermalPrint';
import { space } from '../../core/theme';
import type { InvoiceType } from './invoice';
import { thermalPrinterPrintData } from './invoiceActions';
import { ShareTarget } from './ShareTarget';

type Props = { invoiceId: number; invoiceType: InvoiceType; onPrintPage: () => Promise<void> };

/** On a sheet through the phone's own printing, or on the roll of a small printer that the phone is paired with. */
export function PrintInvoiceComponent({ invoiceId, invoiceType, onPrintPage }: Props) {
  const finder = useRef<PrinterFinder>(null);

  async function fetchThermalPrintDataAndPrint() {
    const { printData } = await thermalPrinterPrintData({ invoiceId, invoiceType });
    if (printData) await thermalPrint(printData);
  }

  return (
    <View style={{ flexDirection: 'row', gap: space.s }}>
      <ShareTarget lines={['A4 Size']} icon={{ name: 'print' }} onPress={onPrintPage} />
      <ShareTarget lines={['Thermal', '(58MM)']} icon={{ name: 'receipt' }} onPress={() => finder.current?.findAndBondDevice()} />
      <BTPrinterFinder ref={finder} callback={() => void fetchThermalPrintDataAndPrint()} />
    </View>
  );
}
