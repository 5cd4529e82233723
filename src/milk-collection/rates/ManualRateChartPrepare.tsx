/*
 * Lets the user edit a chart's rates one SNF value at a time and sends the whole chart on update.
 * The rows of a tab are copied from the chart when it is first opened and then kept in a ref,
 * which the tab's list and save share. Saving merges the open tab's rows into the chart, so edits
 * in other tabs are not sent until those tabs are saved themselves.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../../components/AppText';
import { Button } from '../../components/Button';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { Foot, Page } from '../../components/Page';
import { Press } from '../../components/Press';
import { Shelf } from '../../components/Shelf';
import { useText } from '../../core/i18n';
import type { ScreenProps } from '../../core/routes';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';
import { color, radius, shadow, size, space } from '../../core/theme';
import { NoChart } from './RateChartDisplay';
import { withRatesOf } from './rateChart';
import { TabItems } from './TabItems';
import { saveChart, useChart } from './useChart';

/** Edits the rates of a chart, with a tab for each SNF value. */
export default function ManualRateChartPrepare({ route }: ScreenProps<'mcManualRateChartPrepare'>) {
  const t = useText();
  const { milkType } = route.params;
  const { chart: saved, load } = useChart(route.params);
  /** The chart that was sent last. After a lost response, it takes the place of the saved one until the rates have reloaded. */
  const [sent, setSent] = useState<RateChartRow[]>();
  // The saved chart wins whenever there is one; the sent chart only fills in while it is missing.
  const chart = saved ?? sent;
  // A Set keeps the first occurrence of each value, so the tabs follow the order of the chart.
  // Without a chart this is an empty list.
  const snfs = [...new Set(chart?.map(({ snf }) => snf))];
  const [chosen, setChosen] = useState<string>();
  // Falls back to the first tab if none was chosen or the chosen SNF value is no longer in the
  // chart. It is undefined only for a chart without rows.
  const current = chosen !== undefined && snfs.includes(chosen) ? chosen : snfs[0];
  /** The rows of each opened tab, with the user's edits. Saving one tab keeps the edits in the others. */
  const typed = useRef(new Map<string, RateChartRow[]>()).current;
  if (!chart) return <LoadingOrFailed {...load} />;
  if (current === undefined) return <NoChart />;

  // The rows are new objects, so editing them doesn't alter the chart they came from.
  const rows = typed.get(current) ?? chart.filter(({ snf }) => snf === current).map(({ fat, snf, rate }) => ({ fat, snf, rate }));
  // Later renders must get the same array again. A fresh copy each time would drop what the user
  // has typed.
  typed.set(current, rows);

  // Here, sent remains the value from the render in which the button was pressed, even after
  // setSent. That makes it possible to go back to the earlier chart when the service refuses the
  // new one.
  const save = async () => {
    const edited = withRatesOf(chart, rows);
    // Set before the request, so the edited chart is already there to show if the saved one goes
    // missing while waiting.
    setSent(edited);
    const { success, mayHaveArrived } = await saveChart(edited, milkType);
    // The next step must not send refused rates again.
    if (!success && !mayHaveArrived) setSent(sent);
  };

  // The list is keyed by SNF value, so switching tabs mounts a new one instead of reusing the
  // inputs of the previous tab.
  return (
    <Page
      foot={
        <Foot>
          <Button title={t('btn.update')} onPress={save} />
        </Foot>
      }
    >
      <Shelf behind={50} />
      <View style={styles.card}>
        <AppText tone="milk" align="center" maxFontSizeMultiplier={littleLarger} style={styles.axis}>
          {t('collection.snfChart.snf')}
        </AppText>
        <ScrollView
          horizontal
          role="tablist"
          keyboardShouldPersistTaps="handled"
          showsHorizontalScrollIndicator={false}
          style={styles.tabs}
        >
          {snfs.map((snf) => (
            <Press
              repeats
              key={snf}
              accessibilityRole="tab"
              aria-selected={snf === current}
              android_ripple={undefined}
              onPress={() => setChosen(snf)}
              style={[styles.tab, snf === current && styles.current]}
            >
              <AppText kind={snf === current ? 'title' : 'body'} tone={snf === current ? 'milk' : 'inkNote'}>
                {snf}
              </AppText>
            </Press>
          ))}
        </ScrollView>
        <TabItems key={current} data={rows} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    margin: space.s,
    marginBottom: 0,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: color.white,
    ...shadow.card,
  },
  axis: { paddingTop: 6, fontSize: 12, lineHeight: 17, fontWeight: '700' },
  tabs: { flexGrow: 0, flexShrink: 0, borderBottomWidth: 1, borderColor: color.line },
  tab: {
    minWidth: 56,
    height: size.touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 3,
    borderColor: 'transparent',
  },
  current: { borderColor: color.milk },
});
