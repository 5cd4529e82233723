/*
 * Offers a report as a file, as an A4 print, or on a thermal printer. The sheet does none of this
 * work itself: files and A4 prints go to the parent's onFile, which tells them apart by its
 * argument. The thermal option first has BTPrinterFinder look for a printer, and the parent's
 * onThermalPrint follows as its callback.
 */
import { useRef } from 'react';
import { BTPrinterFinder, type PrinterFinder } from '../../components/BTPrinterFinder';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';

/** The functions that download and print a report. */
export type Downloads = {
  /**
   * The sheet passes an empty object for the plain download, so the function has to treat a
   * missing format and a missing print as that case.
   */
  onFile: (wanted: { print?: boolean; format?: 'pdf' | 'excel' }) => void;
  hasExcel?: boolean;
  /** Called once the phone is paired with a printer. */
  onThermalPrint: () => void;
};

type Props = Downloads & { visible: boolean; onClose: () => void };

/** The options to download or print a report. The sheet stays open, since the user may want both. */
export function DownloadChoice({ visible, onClose, onFile, hasExcel = false, onThermalPrint }: Props) {
  const t = useText();
  const finder = useRef<PrinterFinder>(null);
  // Declared outside the options array, the family would widen to string and no longer fit the
  // icon type, hence the "as const".
  const excel = {
    title: `${t('btn.download')}  (Excel)`,
    icon: { family: 'FontAwesome' as const, name: 'file-excel-o' },
    keepsOpen: true,
    onPress: () => onFile({ format: 'excel' }),
  };
  return (
    <>
      <OptionsSheet
        visible={visible}
        onClose={onClose}
        title={t('btn.download')}
        options={[
          {
            title: t('btn.download'),
            icon: { family: 'FontAwesome', name: 'file-pdf-o' },
            keepsOpen: true,
            onPress: () => onFile({}),
          },
          ...(hasExcel ? [excel] : []),
          {
            title: `${t('collection.label.thermalPrinter')} (54MM)`,
            icon: { family: 'MaterialCommunityIcons', name: 'printer' },
            keepsOpen: true,
            // Nothing is printed here. The finder is rendered beside the sheet, so its ref doesn't
            // depend on the sheet's content, and it continues with onThermalPrint.
            onPress: () => void finder.current?.findAndBondDevice(),
          },
          {
            title: `${t('label.print')} (A4 Size)`,
            icon: { name: 'print' },
            keepsOpen: true,
            onPress: () => onFile({ print: true }),
          },
        ]}
      />
      <BTPrinterFinder ref={finder} callback={onThermalPrint} />
    </>
  );
}
