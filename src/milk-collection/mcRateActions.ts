import { apiGet } from '../core/apiClient';
import { type ActionResult, callFor, list, plain } from '../core/serverCalls';
import type { RateChartRow } from '../core/slices/milkCollection/mcRates';
import { post } from '../core/store';

export async function getMcRates(isBGCall = false): Promise<ActionResult> {
  const answer = await callFor(isBGCall)(apiGet('/api/v1/milk_collection/mc_fat_rates'), {
    cm_fat_snf_rates: list<RateChartRow>,
    bm_fat_snf_rates: list<RateChartRow>,
    fat_only_rate: plain<number>,
  });
  if (!answer.success) return answer;
  const { cm_fat_snf_rates: cmFatSnfRates, bm_fat_snf_rates: bmFatSnfRates, fat_only_rate: fatOnly } = answer.data;
  post({
    type: 'GET_MC_RATES',
    rates: {
      cmFatSnfRates,
      bmFatSnfRates,
      fatOnly,
      cFatRange: [],
      cSnfRange: [],
      bFatRange: [],
      bSnfRange: [],
      cPerPoint: false,
      bPerPoint: false,
    },
  });
  return answer;
}
