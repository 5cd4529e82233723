/** How the price of a purchase is calculated. Each product of a seller has one of these. */
export const BUY_TYPES = {
  /** A fixed price per unit. */
  fixRate: 'fix_rate',
  /** A price per kilogram of fat in the milk. */
  fatOnly: 'fat_only',
  /** The price from a chart, by the fat and the other solids (SNF) in the milk. */
  fatSnf: 'fat_snf',
} as const;
export type BuyType = (typeof BUY_TYPES)[keyof typeof BUY_TYPES];

/** Decides which chart is used. Requests for the charts themselves use the codes "cm" and "bm". */
export const MILK_TYPES = { cow: 'cow', buffalo: 'buffalo' } as const;
export type MilkType = keyof typeof MILK_TYPES;

export type DayShift = 'morning' | 'evening';
