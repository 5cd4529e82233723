/*
 * Lets the user pick a range of dates and fetches one report file for it, to print or to download.
 * The dates are separate from the filter of the other tabs. Until the user changes a date, the
 * range is the month of today; the first change stores both dates. `download` then sends them to
 * the server and passes the returned address on to `downloadAndPrint`.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { DateField } from '../../components/form/DateField';
import { monthOf } from '../../components/form/quickDates';
import { Picture } from '../../components/Picture';
import { useIsOnTop } from '../../components/useIsOnTop';
import { useToday } from '../../components/useToday';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { downloadAndPrint } from '../../core/Lib/files';
import { space } from '../../core/theme';
import { latestEnd, limitEnd } from '../reportFilter';
import { mcBuyMilkSinglePageDownload } from './mcReportActions';

/** Downloads or prints a report with all sellers on one page. The sheet with its dates opens together with the tab. */
export function SinglePageReportWindow() {
  const t = useText();
  const isShown = useIsOnTop();
  const [isOpen, setOpen] = useState(false);
  // Runs only when `isShown` changes. If the user closes the sheet, it therefore stays closed
  // until the button is pressed or the tab is left and opened again. Leaving the tab closes it, so
  // it can't cover another one.
  useEffect(() => setOpen(isShown), [isShown]);

  const today = useToday();
  // Undefined until the user picks a date. Storing the default month here instead would freeze it,
  // while now it follows `today`.
  const [chosen, setChosen] = useState<{ startDate: Date; endDate: Date }>();
  const { startDate, endDate } = chosen ?? monthOf(today);

  // The server makes the file first, and only a successful reply has an address to fetch. The same
  // file serves both buttons; `print` decides what happens to it.
  async function download(print: boolean) {
    const { success, url } = await mcBuyMilkSinglePageDownload({ startDate, endDate });
    if (success) await downloadAndPrint({ url, pdfName: 'Purchase-singlepage-report-download', print });
  }

  // Each date field stores both dates, so the range stays complete. A new start date passes the
  // old end through `limitEnd`, because that end may no longer fit. The end field needs no such
  // step, as `min` and `max` already bound its choice by the start.
  return (
    <View style={styles.page}>
      <Picture name="detailReportIcon" size={76} disc={120} />
      <Button title="Open Download Selection" onPress={() => setOpen(true)} />
      <Sheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={t('tabs.singlePage')}
        height={0.4}
        closeOnPull={false}
        footer={
          <>
            <Button title={t('label.print')} look="outline" icon={{ name: 'print' }} onPress={() => download(true)} style={styles.half} />
            <Button
              title={t('btn.download')}
              icon={{ family: 'FontAwesome', name: 'cloud-download' }}
              onPress={() => download(false)}
              style={styles.half}
            />
          </>
        }
      >
        <View style={styles.dates}>
          <DateField
            label={t('label.fromDate')}
            value={startDate}
            onChange={(date) => setChosen({ startDate: date, endDate: limitEnd(date, endDate, 1) })}
            boxStyle={styles.half}
          />
          <DateField
            label={t('label.toDate')}
            value={endDate}
            min={startDate}
            max={latestEnd(startDate, 1)}
            onChange={(date) => setChosen({ startDate, endDate: date })}
            boxStyle={styles.half}
          />
        </View>
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l },
  dates: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
});
