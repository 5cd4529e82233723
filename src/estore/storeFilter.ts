import type { DateRange } from '../components/form/quickDates';
import { type TextKey, t } from '../core/i18n';
import { dateHFormat } from '../core/Lib/dates';

/** What a list of the store is limited to; nothing means all of it. Each list has some of these. */
export type StoreFilter = DateRange & {
  sortBy?: string;
  sequenceBy?: string;
  /** Of an order. */
  deliveryStatus?: string;
  /** Of a request for a subscription. */
  status?: string;
  deliveryBoyId?: number;
  /** True or left out, which finds everybody. */
  subscribed?: true;
};

export type AskedPage = StoreFilter & { page: number };

/** The same as the service reads it. */
export const queryOf = (asked: AskedPage) => ({
  page: asked.page,
  start_date: asked.startDate,
  end_date: asked.endDate,
  sort_by: asked.sortBy,
  seq_by: asked.sequenceBy,
  delivery_status: asked.deliveryStatus,
  status: asked.status,
  db_id: asked.deliveryBoyId,
  subscribed: asked.subscribed,
});

/** Buttons of which one is chosen: what is sent, and its name, which is English in every language. */
export type FilterButtons = {
  field: 'sortBy' | 'sequenceBy' | 'deliveryStatus' | 'status';
  label: TextKey;
  names: Record<string, string>;
};

const sequence: FilterButtons = {
  field: 'sequenceBy',
  label: 'estore.label.sequenceBy',
  names: { desc: 'Latest First', asc: 'Oldest First' },
};

export const orderButtons: FilterButtons[] = [
  { field: 'sortBy', label: 'estore.label.sortBy', names: { delivery_date: 'Delivery Date', created_at: 'Created Date' } },
  sequence,
  {
    field: 'deliveryStatus',
    label: 'estore.label.deliveryStatus',
    names: { pending: 'pending', confirmed: 'confirmed', delivered: 'delivered', declined: 'declined', cancelled: 'cancelled' },
  },
];

export const requestButtons: FilterButtons[] = [
  { field: 'sortBy', label: 'estore.label.sortBy', names: { start_date: 'Delivery Start Date', created_at: 'Created Date' } },
  sequence,
  { field: 'status', label: 'estore.label.subscriptionStatus', names: { active: 'Active', pending: 'Pending', declined: 'Declined' } },
];

export const deliveryButtons: FilterButtons[] = [
  sequence,
  {
    field: 'deliveryStatus',
    label: 'estore.label.deliveryStatus',
    names: { confirmed: 'Ready to Delivery', delivered: 'Delivered', declined: 'Declined' },
  },
];

/** What the bar over a list tells of its filter, one text for each thing that is set; a delivery person shows nowhere there. */
export function barTexts(filter: StoreFilter, buttons: FilterButtons[] = [], hasNames = false) {
  const dates = [filter.startDate, filter.endDate].flatMap((date) => (date ? dateHFormat(date) : []));
  const chosen = buttons.map(({ field, names }) => (hasNames ? names[filter[field] ?? ''] : filter[field]));
  return [dates.join('-'), ...chosen, filter.subscribed && t('estore.label.subscribedOnly')].filter(Boolean);
}
