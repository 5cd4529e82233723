/*
 * Offers the files and printouts of the sales forecast in a sheet of options. The criteria are
 * derived once from the filter, and every option uses them, so each result covers the same date,
 * shift, person and group. Files go through `getReport` or the share function. Thermal printing
 * takes two steps: the option starts the printer finder, and the finder's callback then loads and
 * prints the text.
 */
import { useRef } from 'react';
import { BTPrinterFinder, type PrinterFinder } from '../../components/BTPrinterFinder';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { shareFile } from '../../core/Lib/shareFile';
import { thermalPrint } from '../../core/Lib/thermalPrint';
import { getReport } from '../reportFiles';
import { type RequirementFilter, requirementCriteria } from './salesRequirement';
import { downloadPreDeliveryReport, preDeliveryReportThermalPrint } from './salesRequirementActions';

type Props = { visible: boolean; onClose: () => void; filter: RequirementFilter };

/** The options to download, print or share the sales forecast. The sheet stays open after a choice. */
export function RequirementDownloads({ visible, onClose, filter }: Props) {
  const t = useText();
  // Gives the thermal option access to the finder, which is mounted beside the sheet. Before
  // mounting it is null, hence the optional call.
  const printers = useRef<PrinterFinder>(null);
  const criteria = requirementCriteria(filter);
  const pdfName = 'summary-report-download';

  const share = () =>
    shareFile({ via: 'other', fileName: 'Pre-Deliver-Report.pdf', text: 'Report', getFile: () => downloadPreDeliveryReport(criteria) });

  async function print() {
    // Without `printData`, which is the case after a failed request, nothing is sent to the
    // printer.
    const { printData } = await preDeliveryReportThermalPrint(criteria);
    if (printData) await thermalPrint(printData);
  }

  // Only the Excel option sets a file format. The other files rely on the default, which is PDF.
  const excel = { ...criteria, fileFormat: 'excel' as const };
  // The order here is the order on the sheet. Each step is a function, so a file is requested only
  // when its option is pressed, with the criteria of the latest render.
  const steps: [icon: string, title: string, subtitle: string, step: () => unknown][] = [
    ['file-pdf', t('btn.download'), t('btn.download'), () => getReport(downloadPreDeliveryReport(criteria), { pdfName })],
    // Without a `format` for `getReport`, the file opens by its URL like the PDF, instead of being saved by the app.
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
      () => getReport(downloadPreDeliveryReport(criteria), { pdfName, print: true }),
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
          // Steps may return a promise, and `void` discards it because the sheet does not wait for
          // the end.
          onPress: () => void step(),
        }))}
      />
      <BTPrinterFinder ref={printers} callback={() => void print()} />
    </>
  );
}
