/*
 * Shows the rates of one kind of milk, lets the options above the grid replace them, and saves
 * them on request. The rows come from two places: the saved chart of useChart, and the local
 * calculated rows, which take priority. Saving goes through saveChart, which reloads the rates
 * before the local rows are dropped.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { LoadingOrFailed } from '../../components/list/NotLoaded';
import { Foot, Page } from '../../components/Page';
import { useText } from '../../core/i18n';
import type { ScreenProps } from '../../core/routes';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';
import { color } from '../../core/theme';
import { RateChartDisplay } from './RateChartDisplay';
import { RateChartOption } from './RateChartOption';
import { saveChart, useChart } from './useChart';

/** Calculates a whole chart from a few numbers. Until the user enters one, it shows the saved chart. */
export default function RateChartPrepare({ route }: ScreenProps<'rateChartPrepare'>) {
  const t = useText();
  const { milkType } = route.params;
  const { chart: stored, load } = useChart(route.params);
  /** The calculated chart. It shows until it is saved, even if the rates reload meanwhile. */
  const [calculated, setCalculated] = useState<RateChartRow[]>();
  // An empty calculated chart still hides the saved one, since ?? passes over only null and
  // undefined. The button is then disabled, so an empty chart can't replace the saved one.
  const chart = calculated ?? stored;
  if (!chart) return <LoadingOrFailed {...load} />;

  async function save(rows: RateChartRow[]) {
    // After a failed save the calculated rows stay, so the user can press the button again without
    // calculating anew.
    if ((await saveChart(rows, milkType)).success) setCalculated(undefined);
  }

  return (
    <Page
      foot={
        <Foot>
          <Button title={t('collection.btn.update')} disabled={chart.length === 0} onPress={() => save(chart)} />
        </Foot>
      }
    >
      <View style={styles.options}>
        <RateChartOption milkType={milkType} setChartData={setCalculated} />
      </View>
      <View style={styles.grid}>
        <RateChartDisplay chartData={chart} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  options: { flexShrink: 0, maxHeight: '45%' },
  grid: { flex: 1, borderTopWidth: 1, borderColor: color.line },
});
