import { apiChange, apiGet, apiPut } from '../core/server/apiClient';
import { createFile } from '../core/server/fileRequests';
import { isFailure } from '../core/server/request';
import { type ActionResult, blockingCall, callFor, isAny, isList, isOptional } from '../core/server/serverCalls';
import type { ChartType, RateChartRow } from '../core/slices/milkCollection/mcRates';
import { dispatch } from '../core/store';

const RATES = '/api/v1/milk_collection/mc_fat_rates';
const CHARTS = '/api/v1/milk_collection/snf_fat_rates';

const rates = {
  cm_fat_snf_rates: isOptional(isList<RateChartRow>),
  bm_fat_snf_rates: isOptional(isList<RateChartRow>),
  fat_only_rate: isAny<number>,
  c_fat_range: isAny<string[]>,
  c_snf_range: isAny<string[]>,
  b_fat_range: isAny<string[]>,
  b_snf_range: isAny<string[]>,
  c_chart_type: isAny<string | undefined>,
  b_chart_type: isAny<string | undefined>,
};

/** Waits for a response with all rates, and puts them into the store. */
async function storeRates(call: ReturnType<typeof apiGet>, isBGCall = false): Promise<ActionResult> {
  const result = await callFor(isBGCall)(call, rates);
  if (!result.success) return result;
  const { data } = result;
  dispatch({
    type: 'GET_MC_RATES',
    rates: {
      cmFatSnfRates: data.cm_fat_snf_rates || [],
      bmFatSnfRates: data.bm_fat_snf_rates || [],
      fatOnly: data.fat_only_rate,
      cFatRange: data.c_fat_range,
      cSnfRange: data.c_snf_range,
      bFatRange: data.b_fat_range,
      bSnfRange: data.b_snf_range,
      cPerPoint: data.c_chart_type === 'per_point',
      bPerPoint: data.b_chart_type === 'per_point',
    },
  });
  return { success: true };
}

/** Loads the prices that the dairy pays for milk: the rate by fat alone, and the charts. */
export const getMcRates = (isBGCall = false) => storeRates(apiGet(RATES), isBGCall);

export async function updateFatRate({ fat_rate }: { fat_rate: string }): Promise<ActionResult> {
  const result = await blockingCall(apiPut(RATES, { fat_rate }));
  if (result.success) dispatch({ type: 'UPDATE_FAT_ONLY_RATE', fatOnly: fat_rate });
  return result;
}

/** Waits for a change of a chart. After a failure, the service may have saved it anyway, so the chart is unknown until the rates reload. */
async function awaitChange(call: ReturnType<typeof apiPut>, milkType: ChartType) {
  const result = await call;
  if (result.ok || !isFailure(result.status)) return result;
  dispatch({ type: 'DOUBT_RATE_CHART', milkType });
  return { ...result, mayHaveArrived: true };
}

/** Changes a chart, and updates the store at once, in case the rates fail to reload. */
async function changeChart(call: ReturnType<typeof apiPut>, milkType: ChartType, chart: RateChartRow[]): Promise<ActionResult> {
  const result = await blockingCall(awaitChange(call, milkType));
  if (result.success) dispatch({ type: 'UPDATE_RATE_CHART', milkType, chart });
  return result;
}

/** Replaces the whole chart with these rows. The caller reloads the rates. */
export const updateSnfFatRate = ({ data, milkType }: { data: RateChartRow[]; milkType: ChartType }) =>
  changeChart(apiPut(CHARTS, { data, milk_type: milkType }), milkType, data);

/** Replaces the chart with the one in an Excel file, given as base64. */
export const uploadRateExcel = ({ file, milkType, fileName }: { file: string; milkType: ChartType; fileName: string }) =>
  storeRates(awaitChange(apiChange(`${CHARTS}/upload_excel`, { file, type: milkType, file_name: fileName }), milkType));

export const downloadSampleFile = (type: ChartType) => createFile('/public/download_sample_file', { type });

export const resetChart = (type: ChartType) => changeChart(apiPut(`${CHARTS}/reset_chrt`, { type }), type, []);
