import type { IconProps } from '../components/Icon';
import { type TextKey, t } from '../core/i18n';
import { money, roundNumber } from '../core/Lib/numbers';
import { searchRows } from '../core/Lib/search';
import type { DeliveryListRow } from '../core/slices/customersAndOrder';

type Rule = (row: DeliveryListRow) => boolean;

/** On the plan, and nothing stands in the way. */
export const isToBeDelivered: Rule = (row) => row.scheduled && !row.is_on_holiday && !row.min_balance_reached;
/** Can be delivered together with others. */
export const isSelectable: Rule = (row) => isToBeDelivered(row) && !row.order_placed;
const isDelivered: Rule = (row) => row.order_placed;
const isOnLeave: Rule = (row) => !row.order_placed && row.is_on_holiday;
const isNotScheduled: Rule = (row) => !row.scheduled;
const isMinBalanceExhausted: Rule = (row) => !row.order_placed && row.min_balance_reached;
const crossedWarningLimit: Rule = (row) => !row.order_placed && row.warning_min_balance_reached;
const isNotScheduledButDelivered: Rule = (row) => !row.scheduled && row.order_placed;

/** What the list can be narrowed to, in the order in which the filter offers it. */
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

/** So many customers go into one request. */
export const MOST_SELECTED = 100;

/** Why a customer gets nothing today, or needs care; the first reason counts. */
export function noticeOf(row: DeliveryListRow): { icon: IconProps['name']; text: string } | undefined {
  if (row.order_placed) return undefined;
  if (row.is_on_holiday) return { icon: 'luggage', text: t('message.onLeave') };
  if (row.min_balance_reached)
    return { icon: 'account-balance-wallet', text: t('message.minBalanceExhausted', { minBalance: money(row.min_balance) }) };
  if (!row.scheduled) return { icon: 'event-busy', text: t('message.dontDelivery') };
  return row.warning_min_balance_reached ? { icon: 'warning', text: 'Crossed Warning Limit Amount' } : undefined;
}

/** The balance without its sign: whether it is due or an advance stands beside it. */
export const balanceAmount = (due: number) => money(roundNumber(Math.abs(due)));

/** How a card looks from afar: delivered, to be delivered, or not today. */
export const stateOf = (row: DeliveryListRow) => (row.order_placed ? 'done' : isToBeDelivered(row) ? 'open' : 'skipped');
