/*
 * Collects the format, starting amount and steps for a chart and turns them into rows for the
 * parent. All edits go through change, which stores the numbers and hands over a freshly
 * calculated chart in the same go. The format sheet can also replace the chart on the service;
 * then the parent is called without rows, so that the saved chart is shown again.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { Shelf } from '../../components/Shelf';
import { useText } from '../../core/i18n';
import type { ChartType, RateChartRow } from '../../core/slices/milkCollection/mcRates';
import { color, radius, size } from '../../core/theme';
import { FatSnfStep } from './FatSnfStep';
import { RateChartFormatSheet } from './RateChartFormatSheet';
import {
  CHART_FORMAT_TYPES,
  type ChartFormat,
  preparePerKgRateChartData,
  preparePerPointRateChartData,
  type RateChartStep,
} from './rateChart';
import { StartingAmountField } from './StartingAmountField';

/**
 * Kept together in one state, since a chart is always calculated from all four.
 */
type Numbers = { format: ChartFormat; startingAmount: string; fatSteps: RateChartStep[]; snfSteps: RateChartStep[] };

type Props = {
  milkType: ChartType;
  /** Called with the new chart, or without rows to show the saved chart again. */
  setChartData: (rows?: RateChartRow[]) => void;
};

/** The numbers from which a chart is calculated. Each change calculates it again. */
export function RateChartOption({ milkType, setChartData }: Props) {
  const t = useText();
  const [isChoosing, setChoosing] = useState(false);
  // These are only starting values: no chart is calculated until the first change, so opening the
  // screen doesn't replace the chart on display.
  const [numbers, setNumbers] = useState<Numbers>({ format: 'perPoint', startingAmount: '0', fatSteps: [], snfSteps: [] });
  const { format, startingAmount, fatSteps, snfSteps } = numbers;

  // Takes just the fields that differ. It builds on the numbers of the current render, so changes
  // that belong together must go in one call, as the format and the two emptied lists do; a second
  // call in the same event would undo the first.
  function change(changes: Partial<Numbers>) {
    // The state variable keeps its old value until the next render, so the chart has to be
    // calculated from this object.
    const next = { ...numbers, ...changes };
    setNumbers(next);
    const prepare = next.format === 'perPoint' ? preparePerPointRateChartData : preparePerKgRateChartData;
    setChartData(prepare(next.fatSteps, next.snfSteps, next.startingAmount));
  }

  // The starting amount can be edited only in the perPoint format, but it stays in the state and
  // is back after switching to the other format and returning. Choosing the current format again
  // changes nothing, which keeps the steps entered so far.
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <Shelf>
        <CardLayout cardStyle={styles.format} cardItemStyle={styles.formatRow} onPress={() => setChoosing(true)}>
          <View style={styles.fill}>
            <AppText kind="note" tone="inkSoft">
              Rate Chart Format
            </AppText>
            <AppText kind="strong">{t(CHART_FORMAT_TYPES[format])}</AppText>
          </View>
          <Icon name="expand-more" color={color.milk} />
        </CardLayout>
      </Shelf>
      {format === 'perPoint' && (
        <StartingAmountField startingAmount={startingAmount} handleStartingAmount={(amount) => change({ startingAmount: amount })} />
      )}
      <FatSnfStep
        chartFormat={format}
        fatSteps={fatSteps}
        snfSteps={snfSteps}
        handleFatStep={(steps) => change({ fatSteps: steps })}
        handleSnfStep={(steps) => change({ snfSteps: steps })}
      />
      <RateChartFormatSheet
        visible={isChoosing}
        onClose={() => setChoosing(false)}
        milkType={milkType}
        onStored={() => setChartData()}
        // The amounts of one format have another meaning in the other.
        setChartFormat={(chosen) => chosen !== format && change({ format: chosen, fatSteps: [], snfSteps: [] })}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  format: { marginTop: 0, borderRadius: radius.search },
  formatRow: { minHeight: size.main, paddingVertical: 6, flexDirection: 'row', alignItems: 'center' },
});
