import { useRef } from 'react';
import { BTPrinterFinder, type PrinterFinder } from '../../components/BTPrinterFinder';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { shareFile } from '../../core/Lib/shareFile';
import { thermalPrint } from '../../core/Lib/thermalPrint';
import { downloadPreDeliveryReport, preDeliveryReportThermalPrint } from '../reportActions';
import { getReport } from '../reportFiles';
import { type RequirementFilter, requirementWishes } from './salesRequirement';

type Props = { visible: boolean; onClose: () => void; filter: RequirementFilter };

/** What is on show as a file, on paper or for somebody else. A choice leaves the sheet open for the next one. */
export function RequirementDownloads({ visible, onClose, filter }: Props) {
  const t = useText();
  const printers = useRef<PrinterFinder>(null);
  const wishes = requirementWishes(filter);
  const pdfName = 'summary-report-download';

  const share = () =>
    shareFile({ via: 'other', fileName: 'Pre-Deliver-Report.pdf', text: 'Report', getFile: () => downloadPreDeliveryReport(wishes) });

  async function print() {
    const { printData } = await preDeliveryReportThermalPrint(wishes);
    if (printData) await thermalPrint(printData);
  }

  const excel = { ...wishes, fileFormat: 'excel' as const };
  const steps: [icon: string, title: string, subtitle: string, step: () => unknown][] = [
    ['file-pdf', t('btn.download'), t('btn.download'), () => getReport(downloadPreDeliveryReport(wishes), { pdfName })],
    // It is opened by its address like the PDF, not saved by the app.
    [
      'file-excel',
      `${t('btn.download')} (Excel)`,
      `${t('btn.download')} Excel File`,
      () => getReport(downloadPreDeliveryReport(excel), { pdfName }),
    ],
    [
      'receipt',
      `${t('collection.label.thermalPrinter')} (58MM)`,
      t('collection.label.thermalPrinter'),
      () => printers.current?.findAndBondDevice(),
    ],
    [
      'print',
      `${t('label.print')} (A4 Size)`,
      t('label.print'),
      () => getReport(downloadPreDeliveryReport(wishes), { pdfName, print: true }),
    ],
    ['share-alt', t('label.shareReport'), t('label.shareReport'), share],
  ];
  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        height={0.7}
        title={`${filter.person?.id ? `${filter.person.name}'s ` : ''}${t('label.downloadChoice')}`}
        options={steps.map(([name, title, subtitle, step]) => ({
          icon: { family: 'FontAwesome5', name },
          title,
          subtitle,
          keepsOpen: true,
          onPress: () => void step(),
        }))}
      />
      <BTPrinterFinder ref={printers} callback={() => void print()} />
    </>
  );
}
