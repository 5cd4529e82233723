import { apiChange, apiGet, apiPut, isFailure } from '../core/apiClient';
import { type ActionResult, blockingCall, callFor, isAny, isList, isText } from '../core/serverCalls';
import type { ChartType, RateChartRow } from '../core/slices/milkCollection/mcRates';
import { dispatch } from '../core/store';

const RATES = '/api/v1/milk_collection/mc_fat_rates';
const CHARTS = '/api/v1/milk_collection/snf_fat_rates';

const rates = {
  cm_fat_snf_rates: isList<RateChartRow>,
  bm_fat_snf_rates: isList<RateChartRow>,
  fat_only_rate: isAny<number>,
  c_fat_range: isAny<string[]>,
  c_snf_range: isAny<string[]>,
  b_fat_range: isAny<string[]>,
  b_snf_range: isAny<string[]>,
  c_chart_type: isAny<string | undefined>,
  b_chart_type: isAny<string | undefined>,
};

/** Reads an answer that brings all rates into the store. */
async function keepRates(call: ReturnType<typeof apiGet>, isBGCall = false): Promise<ActionResult> {
  const answer = await callFor(isBGCall)(call, rates);
  if (!answer.success) return answer;
  const { data } = answer;
  dispatch({
    type: 'GET_MC_RATES',
    rates: {
      cmFatSnfRates: data.cm_fat_snf_rates,
      bmFatSnfRates: data.bm_fat_snf_rates,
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

/** Loads what the dairy pays for milk: by fat alone, and by the charts. */
export const getMcRates = (isBGCall = false) => keepRates(apiGet(RATES), isBGCall);

export async function updateFatRate({ fat_rate }: { fat_rate: string }): Promise<ActionResult> {
  const answer = await blockingCall(apiPut(RATES, { fat_rate }));
  if (answer.success) dispatch({ type: 'UPDATE_FAT_ONLY_RATE', fatOnly: fat_rate });
  return answer;
}

/** Changes a chart. If that fails on the way or in the service, nobody knows which one is stored until the rates have come anew. */
async function change(call: ReturnType<typeof apiPut>, milkType: ChartType) {
  const answer = await call;
  if (!answer.ok && isFailure(answer.status)) dispatch({ type: 'DOUBT_RATE_CHART', milkType });
  return answer;
}

/** What was stored counts here too, also if the rates cannot be loaded anew after it. */
async function keepChart(call: ReturnType<typeof apiPut>, milkType: ChartType, chart: RateChartRow[]): Promise<ActionResult> {
  const answer = await blockingCall(change(call, milkType));
  if (answer.success) dispatch({ type: 'UPDATE_RATE_CHART', milkType, chart });
  return answer;
}

/** Puts these rows in the place of the whole chart. The caller loads the rates anew. */
export const updateSnfFatRate = ({ data, milkType }: { data: RateChartRow[]; milkType: ChartType }) =>
  keepChart(apiPut(CHARTS, { data, milk_type: milkType }), milkType, data);

/** Replaces the chart by that of an Excel file, which goes as base64. */
export const uploadRateExcel = ({ file, milkType, fileName }: { file: string; milkType: ChartType; fileName: string }) =>
  keepRates(change(apiChange(`${CHARTS}/upload_excel`, { file, type: milkType, file_name: fileName }), milkType));

export async function downloadSampleFile(type: ChartType): Promise<ActionResult<{ url: string }>> {
  const answer = await blockingCall(apiGet('/public/download_sample_file', { type }), { file_url: isText });
  return answer.success ? { success: true, url: answer.data.file_url } : answer;
}

export const resetChart = (type: ChartType) => keepChart(apiPut(`${CHARTS}/reset_chrt`, { type }), type, []);
