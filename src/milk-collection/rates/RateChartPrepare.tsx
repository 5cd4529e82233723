import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { Foot, Page } from '../../components/Foot';
import { LongTitle } from '../../components/LongTitle';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';
import { useAppSelector } from '../../core/store';
import { color } from '../../core/theme';
import { getMcRates, updateSnfFatRate } from '../mcRateActions';
import { RateChartDisplay } from './RateChartDisplay';
import { RateChartOption } from './RateChartOption';
import { chartOf } from './rateChart';

/** Makes a whole chart from a few numbers. Until the first of them is there, it shows the chart that is stored. */
export default function RateChartPrepare({ route }: ScreenProps<'rateChartPrepare'>) {
  const t = useText();
  const { milkType, title } = route.params;
  useChartTitle(title);
  const stored = useAppSelector(chartOf(milkType));
  // Once another chart has been stored, that one shows.
  const [made, setMade] = useState<{ since: RateChartRow[]; rows: RateChartRow[] }>();
  const chart = made?.since === stored ? made.rows : stored;

  async function update() {
    if (!(await updateSnfFatRate({ data: chart, milkType })).success) return;
    await getMcRates();
    showSnackbarMessage({ message: t('collection.message.rateUpdated'), delay: 200 });
  }

  return (
    <Page
      foot={
        <Foot>
          <Button title={t('collection.btn.update')} disabled={chart.length === 0} onPress={update} />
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

/** Letters of any language that fit beside the arrow on a small phone. */
const LINE = 26;

/** The screen is the same for both kinds of milk. */
export function useChartTitle(title: ScreenProps<'rateChartPrepare'>['route']['params']['title']) {
  const t = useText();
  const navigation = useNavigation();
  const shown = t(`header.${title}`);
  useEffect(() => navigation.setOptions({ title: shown, headerTitle: shown.length > LINE ? LongTitle : undefined }), [navigation, shown]);
}

const styles = StyleSheet.create({
  options: { flexShrink: 0, maxHeight: '45%' },
  grid: { flex: 1, borderTopWidth: 1, borderColor: color.line },
});
