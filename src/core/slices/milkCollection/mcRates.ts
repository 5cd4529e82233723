/** The milk of cows or of buffaloes, as the calls for the charts say it. Purchases say "cow" and "buffalo". */
export type ChartType = 'cm' | 'bm';

/** The price of milk with this much fat and other solids. The service may add fields of its own, which go back unchanged. */
export type RateChartRow = { fat: string; snf: string; rate: string };

type Rates = {
  /** The charts for the milk of cows and of buffaloes. */
  cmFatSnfRates: RateChartRow[];
  bmFatSnfRates: RateChartRow[];
  /** The price of a kilogram of fat, for sellers paid by fat alone; a text when it was just typed in. */
  fatOnly: number | string;
  /** How the service describes the two charts. */
  cFatRange: unknown[];
  cSnfRange: unknown[];
  bFatRange: unknown[];
  bSnfRange: unknown[];
  cPerPoint: boolean;
  bPerPoint: boolean;
};

type RatesAction =
  | { type: 'GET_MC_RATES'; rates: Rates }
  | ({ type: 'UPDATE_FAT_ONLY_RATE' } & Pick<Rates, 'fatOnly'>)
  | { type: 'UPDATE_RATE_CHART'; milkType: ChartType; chart: RateChartRow[] }
  /** A change of it has failed, and nobody knows whether it was stored. */
  | { type: 'DOUBT_RATE_CHART'; milkType: ChartType };

/** Until the rates have come, no chart is known. An empty one would invite people to save another over the one that is stored. */
const initial: Rates & { isKnown: Record<ChartType, boolean> } = {
  isKnown: { cm: false, bm: false },
  cmFatSnfRates: [],
  bmFatSnfRates: [],
  fatOnly: 0,
  cFatRange: [],
  cSnfRange: [],
  bFatRange: [],
  bSnfRange: [],
  cPerPoint: false,
  bPerPoint: false,
};

export function mcRates(state = initial, action: RatesAction): typeof initial {
  switch (action.type) {
    case 'GET_MC_RATES':
      return { ...action.rates, isKnown: { cm: true, bm: true } };
    case 'UPDATE_FAT_ONLY_RATE':
      return { ...state, fatOnly: action.fatOnly };
    case 'UPDATE_RATE_CHART':
      return {
        ...state,
        isKnown: { ...state.isKnown, [action.milkType]: true },
        [action.milkType === 'cm' ? 'cmFatSnfRates' : 'bmFatSnfRates']: action.chart,
      };
    case 'DOUBT_RATE_CHART':
      return { ...state, isKnown: { ...state.isKnown, [action.milkType]: false } };
    default:
      return state;
  }
}
