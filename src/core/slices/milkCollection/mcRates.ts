/** The price of milk with this much fat and other solids. */
export type RateChartRow = { fat: string; snf: string; rate: string };

type Rates = {
  /** The charts for the milk of cows and of buffaloes. */
  cmFatSnfRates: RateChartRow[];
  bmFatSnfRates: RateChartRow[];
  /** The price per point of fat, for sellers paid by fat alone; a text when it was just typed in. */
  fatOnly: number | string;
};

type RatesAction = ({ type: 'GET_MC_RATES' } & Rates) | ({ type: 'UPDATE_FAT_ONLY_RATE' } & Pick<Rates, 'fatOnly'>);

const initial: Rates = { cmFatSnfRates: [], bmFatSnfRates: [], fatOnly: 0 };

export function mcRates(state = initial, action: RatesAction): Rates {
  switch (action.type) {
    case 'GET_MC_RATES':
      return { cmFatSnfRates: action.cmFatSnfRates, bmFatSnfRates: action.bmFatSnfRates, fatOnly: action.fatOnly };
    case 'UPDATE_FAT_ONLY_RATE':
      return { ...state, fatOnly: action.fatOnly };
    default:
      return state;
  }
}
