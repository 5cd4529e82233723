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

/** Makes a whole chart from a few numbers. Until the first of them is there, it shows the chart that is stored. */
export default function RateChartPrepare({ route }: ScreenProps<'rateChartPrepare'>) {
  const t = useText();
  const { milkType } = route.params;
  const { chart: stored, load } = useChart(route.params);
  /** The chart made from the numbers above. It shows until one is stored, also if the rates load meanwhile. */
  const [made, setMade] = useState<RateChartRow[]>();
  const chart = made ?? stored;
  if (!chart) return <LoadingOrFailed {...load} />;

  async function save(rows: RateChartRow[]) {
    if (await saveChart(rows, milkType)) setMade(undefined);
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
        <RateChartOption milkType={milkType} setChartData={setMade} />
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
