import type { TextKey } from '../../core/i18n';

export type Term = { value: string; title: TextKey; subtitle: TextKey };

export const billingPeriods: Term[] = [
  { value: 'monthly', title: 'billingPeriod.monthly', subtitle: 'billingPeriod.monthlySubtitle' },
  { value: 'halfmonthly', title: 'billingPeriod.halfmonthly', subtitle: 'billingPeriod.halfmonthlySubtitle' },
];
export const accountTypes: Term[] = [
  { value: 'prepaid', title: 'accountType.prepaid', subtitle: 'accountType.prepaidSubtitle' },
  { value: 'postpaid', title: 'accountType.postpaid', subtitle: 'accountType.postpaidSubtitle' },
];

/** Returns an error unless the warning comes before the pause, at a higher balance. Ignores values that are not numbers. */
export const warningLimitError = (warning: string, pause: string) =>
  Number.parseFloat(warning) <= Number.parseFloat(pause)
    ? `Warning limit amount(${warning}) should be greater than Pause limit amount(${pause})`
    : undefined;
