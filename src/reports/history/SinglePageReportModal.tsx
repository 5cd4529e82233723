/*
 * Asks for a range of dates and downloads the single-page report for it as Excel or PDF. A
 * download doesn't close the sheet, so both formats can be fetched in turn.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../../components/Button';
import { DateRangeFields } from '../../components/form/DateRangeFields';
import { monthOf } from '../../components/form/quickDates';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { downloadSinglePageOrderReport } from '../reportActions';
import { getReport } from '../reportFiles';

type Props = { visible: boolean; onClose: () => void };

/** Downloads a report with one line for each customer. The dates are kept for the next opening. */
export function SinglePageReportModal({ visible, onClose }: Props) {
  const t = useText();
  // Starts with the range from monthOf. The state outlives closing because OrderHistory keeps this
  // component rendered and only changes visible.
  const [dates, setDates] = useState(() => monthOf());
  // The format goes to both the request and getReport, and the two must agree, or the file would
  // be handled as the wrong type.
  const download = (format: 'excel' | 'pdf') =>
    getReport(downloadSinglePageOrderReport({ ...dates, format }), { pdfName: 'Single-page-report-download', format });
  const icon = { name: 'picture-as-pdf' };
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      height={0.36}
      title={t('tabs.singlePage')}
      footer={
        <>
          <Button title={`${t('btn.download')} (Excel)`} look="outline" icon={icon} onPress={() => download('excel')} style={styles.half} />
          <Button title={t('btn.download')} icon={icon} onPress={() => download('pdf')} style={styles.half} />
        </>
      }
    >
      <DateRangeFields value={dates} onChange={(range) => setDates({ ...dates, ...range })} hasMenu={false} />
    </Sheet>
  );
}

const styles = StyleSheet.create({ half: { flex: 1, paddingHorizontal: 8 } });
