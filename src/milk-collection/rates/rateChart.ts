import type { TextKey } from '../../core/i18n';
import { range } from '../../core/Lib/numbers';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';

/** The formats for calculating a chart, and the other actions for a whole chart. */
export const CHART_FORMAT_TYPES = {
  perPoint: 'rateChart.increaseByPoint',
  setPerKG: 'rateChart.setRatePerKG',
  upload: 'rateChart.uploadExcel',
  download: 'rateChart.downloadSample',
  resetChrt: 'rateChart.resetChrt',
} as const satisfies Record<string, TextKey>;
export type ChartFormat = 'perPoint' | 'setPerKG';

/** A range of values in steps of 0.1. The amount is for each 0.1, or for a kilogram, depending on the format. */
export type RateChartStep = { fromValue: string; toValue: string; rate: string };

/** The lowest and highest values that a chart can have. */
export const LIMITS = { FAT: { min: 2, max: 15 }, SNF: { min: 4, max: 12 } };

/** Returns all values in the steps, each with the amount of its step. */
const pointsOf = (steps: RateChartStep[]) =>
  steps.flatMap(({ fromValue, toValue, rate }) =>
    range(Number(fromValue), Number(toValue), 0.1).map((value) => ({ value, text: value.toFixed(1), amount: Number(rate) })),
  );

/** The lowest FAT and SNF have the starting amount. Each further value adds the amount of its step. */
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

/** The amounts are the prices for a kilogram of fat and for a kilogram of SNF. */
export function preparePerKgRateChartData(fatSteps: RateChartStep[], snfSteps: RateChartStep[]): RateChartRow[] {
  const snfs = pointsOf(snfSteps);
  return pointsOf(fatSteps).flatMap((fat) =>
    snfs.map((snf) => {
      const rate = (fat.amount / 100) * fat.value + (snf.amount / 100) * snf.value;
      return { fat: fat.text, snf: snf.text, rate: rate.toFixed(2) };
    }),
  );
}

/** Returns the price of a kilogram of fat, from the fat percentage and price of some milk. Empty until both are valid. */
export function kgFatRate(fatPercentage: string, fatRate: string) {
  const rate = (Number(fatRate) / Number(fatPercentage)) * 100;
  return fatRate !== '' && Number.isFinite(rate) ? rate.toFixed(2) : '';
}

/** Returns the chart with the rates that were typed for one SNF value. Other fields of the rows stay as they are. */
export const withRatesOf = (chart: RateChartRow[], typed: RateChartRow[]): RateChartRow[] =>
  chart.map((row) => ({ ...row, ...typed.find(({ fat, snf }) => fat === row.fat && snf === row.snf) }));
