/** Cow milk or buffalo milk, in requests for the charts. Purchases use "cow" and "buffalo" instead. */
export type ChartType = 'cm' | 'bm';

/** The price of milk with this much fat and other solids (SNF). Further fields from the service are sent back unchanged. */
export type RateChartRow = { fat: string; snf: string; rate: string };

type Rates = {
  /** The charts for cow milk and buffalo milk. */
  cmFatSnfRates: RateChartRow[];
  bmFatSnfRates: RateChartRow[];
  /** The price per kilogram of fat, for sellers who are paid by fat alone. A string if the user has just typed it. */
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
  /** A change of the chart has failed, but may have been saved anyway. */
  | { type: 'DOUBT_RATE_CHART'; milkType: ChartType };

/** `isKnown` is false until a chart has loaded. If it showed as empty, users might overwrite the saved one. */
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
