/** How the price of a seller's product is found, and of each purchase of it. */
export const BUY_TYPES = {
  /** One price for each unit. */
  fixRate: 'fix_rate',
  /** A price for each kilogram of fat in the milk. */
  fatOnly: 'fat_only',
  /** The price that a chart has for the milk's fat and other solids. */
  fatSnf: 'fat_snf',
} as const;
export type BuyType = (typeof BUY_TYPES)[keyof typeof BUY_TYPES];

/** Whose chart it is. The calls for the charts themselves say "cm" and "bm". */
export const MILK_TYPES = { cow: 'cow', buffalo: 'buffalo' } as const;
export type MilkType = keyof typeof MILK_TYPES;

export type DayShift = 'morning' | 'evening';
