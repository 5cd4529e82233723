import type { IconProps } from '../components/Icon';
import { type TextKey, t } from '../core/i18n';
import { money, roundNumber } from '../core/Lib/numbers';
import { searchRows } from '../core/Lib/search';
import type { DeliveryListRow } from '../core/slices/customersAndOrder';

type Rule = (row: DeliveryListRow) => boolean;

/** Whether a delivery is planned and nothing prevents it. */
export const isToBeDelivered: Rule = (row) => row.scheduled && !row.is_on_holiday && !row.min_balance_reached;
/** Whether the customer can be selected for a joint delivery. */
export const isSelectable: Rule = (row) => isToBeDelivered(row) && !row.order_placed;
const isDelivered: Rule = (row) => row.order_placed;
const isOnLeave: Rule = (row) => !row.order_placed && row.is_on_holiday;
const isNotScheduled: Rule = (row) => !row.scheduled;
const isMinBalanceExhausted: Rule = (row) => !row.order_placed && row.min_balance_reached;
const crossedWarningLimit: Rule = (row) => !row.order_placed && row.warning_min_balance_reached;
const isNotScheduledButDelivered: Rule = (row) => !row.scheduled && row.order_placed;

/** The options of the status filter, in their order. */
export const deliveryStatuses = {
  scheduled: { rule: isSelectable, title: 'v2.filters.btn.scheduled', note: 'v2.filters.message.showScheduled' },
  delivered: { rule: isDelivered, title: 'v2.filters.btn.delivered', note: 'v2.filters.message.showDeliveredCustomer' },
  notDelivered: { rule: isSelectable, title: 'v2.filters.btn.notDelivered', note: 'v2.filters.message.showNotDelivered' },
  onLeave: { rule: isOnLeave, title: 'v2.filters.btn.onLeave', note: 'v2.filters.message.showOnLeaveCustomer' },
  notScheduled: { rule: isNotScheduled, title: 'v2.filters.btn.notScheduled', note: 'v2.filters.message.showNotScheduled' },
  minBalanceExhausted: {
    rule: isMinBalanceExhausted,
    title: 'v2.filters.btn.minBalanceExhausted',
    note: 'v2.filters.message.showMinBalanceExhausted',
  },
  notScheduledButDelivered: {
    rule: isNotScheduledButDelivered,
    title: 'v2.filters.btn.notScheduledButDelivered',
    note: 'v2.filters.message.showNotScheduledButDelivered',
  },
  crossedWarningLimit: {
    rule: crossedWarningLimit,
    title: 'v2.filters.btn.crossedWarningLimit',
    note: 'v2.filters.message.showCrossedWarningLimit',
  },
} satisfies Record<string, { rule: Rule; title: TextKey; note: TextKey }>;
export type DeliveryStatus = keyof typeof deliveryStatuses;

export function filterRecords(rows: readonly DeliveryListRow[], status: DeliveryStatus | undefined, search: string) {
  const found = status ? rows.filter(deliveryStatuses[status].rule) : rows;
  return searchRows(found, search.trim(), ({ name, mobile_no }) => [name, mobile_no]);
}

/** The service delivers to at most this many customers in one request. */
export const MAX_SELECTED = 100;

/** Returns why a customer gets nothing today, or a warning. Only the first reason shows. */
export function noticeOf(row: DeliveryListRow): { icon: IconProps['name']; text: string } | undefined {
  if (row.order_placed) return undefined;
  if (row.is_on_holiday) return { icon: 'luggage', text: t('message.onLeave') };
  if (row.min_balance_reached)
    return { icon: 'account-balance-wallet', text: t('message.minBalanceExhausted', { minBalance: money(row.min_balance ?? 0) }) };
  if (!row.scheduled) return { icon: 'event-busy', text: t('message.dontDelivery') };
  return row.warning_min_balance_reached ? { icon: 'warning', text: 'Crossed Warning Limit Amount' } : undefined;
}

/** The amount without its sign: a label beside it says whether it is a due or an advance. */
export const balanceAmount = (due: number) => money(roundNumber(Math.abs(due)));

/** Determines the look of a card: delivered, to be delivered, or no delivery today. */
export const stateOf = (row: DeliveryListRow) => (row.order_placed ? 'done' : isToBeDelivered(row) ? 'open' : 'skipped');
