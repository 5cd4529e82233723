/*
 * Offers the report on show as a PDF, an Excel file, a thermal or A4 print, or something to share.
 * One filter is turned into the wishes that go with the requests, so the outputs cover the same
 * selection. Downloads and the A4 print go through `getReport`. Sharing fetches the file itself,
 * and thermal printing first has to find a printer.
 */
import { useRef } from 'react';
import { BTPrinterFinder, type PrinterFinder } from '../components/BTPrinterFinder';
import { OptionsSheet } from '../components/OptionsSheet';
import { useText } from '../core/i18n';
import { writeExternalStoragePermission } from '../core/Lib/phonePermissions';
import { thermalPrint } from '../core/Lib/thermalPrint';
import { showAlert } from '../core/messages';
import { files } from '../platform/files';
import { sharing } from '../platform/sharing';
import { downloadPreDeliveryReport, preDeliveryReportThermalPrint } from './reportActions';
import { getReport } from './reportFiles';
import { type RequirementFilter, requirementWishes } from './salesRequirement';

type Props = { visible: boolean; onClose: () => void; filter: RequirementFilter };

/**
 * A promise can be rejected with a value that isn't an `Error`, and such a value is turned into
 * text.
 */
const reasonOf = (failure: unknown) => (failure instanceof Error ? failure.message : String(failure));

/** What is on show as a file, on paper or for somebody else. A choice leaves the sheet open for the next one. */
export function RequirementDownloads({ visible, onClose, filter }: Props) {
  const t = useText();
  // Thermal printing takes two steps. The option only starts the search through this ref, and the
  // finder's callback then runs `print`.
  const printers = useRef<PrinterFinder>(null);
  const wishes = requirementWishes(filter);
  const pdfName = 'summary-report-download';

  // The report is requested before the permission, so without an address nobody is asked for
  // storage access.
  async function share() {
    const { url } = await downloadPreDeliveryReport(wishes);
    if (!url) return;
    const { granted } = await writeExternalStoragePermission();
    if (!granted)
      return showAlert({ title: t('error.name'), message: t('permission.storage.error'), buttons: [{ text: 'Okay' }], dismissable: true });
    // A failed download is shown as an alert, but a rejection by the share sheet is swallowed by
    // its own `catch` and never gets that far.
    try {
      const { uri } = await files.download(url, 'Pre-Deliver-Report.pdf', 'app');
      // Whoever closes the share sheet has changed his mind.
      await sharing.open({ text: 'Report', file: uri, fileName: 'Pre-Deliver-Report.pdf' }).catch(() => undefined);
    } catch (failure) {
      showAlert({ title: reasonOf(failure) });
    }
  }

  async function print() {
    const { printData } = await preDeliveryReportThermalPrint(wishes);
    // Without print data nothing is sent to the printer.
    if (printData) await thermalPrint(printData);
  }

  const excel = { ...wishes, fileFormat: 'excel' as const };
  // The tuple's order is icon, title, subtitle and action, and the options below are unpacked in
  // the same order.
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
  // The title is preceded by the person's name only if that person has an id, so a "none" row with
  // a null id adds nothing.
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
