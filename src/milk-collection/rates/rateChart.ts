import type { TextKey } from '../../core/i18n';
import { range } from '../../core/Lib/numbers';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';

/** How a chart is made from a few numbers, and what else can be done with a whole chart. */
export const CHART_FORMAT_TYPES = {
  perPoint: 'rateChart.increaseByPoint',
  setPerKG: 'rateChart.setRatePerKG',
  upload: 'rateChart.uploadExcel',
  download: 'rateChart.downloadSample',
  resetChrt: 'rateChart.resetChrt',
} as const satisfies Record<string, TextKey>;
export type ChartFormat = 'perPoint' | 'setPerKG';

/** From one value to another, each a tenth above the last. The amount is for each tenth, or for a kilogram. */
export type RateChartStep = { fromValue: string; toValue: string; rate: string };

/** Where the values of the first step may begin, and those of the last may end. */
export const LIMITS = { FAT: { min: 2, max: 15 }, SNF: { min: 4, max: 12 } };

/** The values of all steps, each with the amount of its own. */
const pointsOf = (steps: RateChartStep[]) =>
  steps.flatMap(({ fromValue, toValue, rate }) =>
    range(Number(fromValue), Number(toValue), 0.1).map((value) => ({ value, text: value.toFixed(1), amount: Number(rate) })),
  );

/** The poorest milk has the starting amount; each value adds its step's amount to the value before. */
export function preparePerPointRateChartData(fatSteps: RateChartStep[], snfSteps: RateChartStep[], startingAmount: string): RateChartRow[] {
  const snfs = pointsOf(snfSteps);
  let ofFat = Number(startingAmount);
  return pointsOf(fatSteps).flatMap((fat, row) => {
    if (row > 0) ofFat += fat.amount;
    let rate = ofFat;
    return snfs.map((snf, column) => {
      if (column > 0) rate += snf.amount;
      return { fat: fat.text, snf: snf.text, rate: rate.toFixed(2) };
    });
  });
}

/** What a kilogram of fat and one of the other solids cost, for as much of them as is in the milk. */
export function preparePerKgRateChartData(fatSteps: RateChartStep[], snfSteps: RateChartStep[]): RateChartRow[] {
  const snfs = pointsOf(snfSteps);
  return pointsOf(fatSteps).flatMap((fat) =>
    snfs.map((snf) => {
      const rate = (fat.amount / 100) * fat.value + (snf.amount / 100) * snf.value;
      return { fat: fat.text, snf: snf.text, rate: rate.toFixed(2) };
    }),
  );
}

/** The price of a kilogram of fat, from one sample of milk; empty until both figures are there. */
export function kgFatRate(fatPercentage: string, fatRate: string) {
  const rate = (Number(fatRate) / Number(fatPercentage)) * 100;
  return fatRate !== '' && Number.isFinite(rate) ? rate.toFixed(2) : '';
}

/** The chart with the rates that were typed for one SNF value laid over it. Whatever else a row holds stays. */
export const withRatesOf = (chart: RateChartRow[], typed: RateChartRow[]): RateChartRow[] =>
  chart.map((row) => ({ ...row, ...typed.find(({ fat, snf }) => fat === row.fat && snf === row.snf) }));
