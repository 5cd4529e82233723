import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { Awaited } from '../../components/NotLoaded';
import { Foot, Page } from '../../components/Page';
import { onlyLosses, useReturn } from '../../components/useReturn';
import { useText } from '../../core/i18n';
import type { ScreenProps } from '../../core/routes';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';
import { color } from '../../core/theme';
import { getMcRates } from '../mcRateActions';
import { RateChartDisplay } from './RateChartDisplay';
import { RateChartOption } from './RateChartOption';
import { saveChart, useChart } from './useChart';

/** Makes a whole chart from a few numbers. Until the first of them is there, it shows the chart that is stored. */
export default function RateChartPrepare({ route }: ScreenProps<'rateChartPrepare'>) {
  const t = useText();
  const { milkType } = route.params;
  const { chart: stored, load } = useChart(route.params);
  // Once another chart has been stored, that one shows.
  const [made, setMade] = useState<{ since: RateChartRow[]; rows: RateChartRow[] }>();
  const chart = made && made.since === stored ? made.rows : stored;
  // One that was stored without an answer would else go back to what it was with "Update".
  useReturn((isOld) => isOld && chart === stored && void getMcRates(), onlyLosses);
  if (!stored || !chart) return <Awaited {...load} />;

  return (
    <Page
      foot={
        <Foot>
          <Button title={t('collection.btn.update')} disabled={chart.length === 0} onPress={() => saveChart(chart, milkType)} />
        </Foot>
      }
    >
      <View style={styles.options}>
        <RateChartOption milkType={milkType} setChartData={(rows) => setMade({ since: stored, rows })} />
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
