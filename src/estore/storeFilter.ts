import type { DateRange } from '../components/form/quickDates';
import { type TextKey, t } from '../core/i18n';
import { dateHFormat } from '../core/Lib/dates';

/** The filter of a list of the online store. Each list has some of these fields. */
export type StoreFilter = DateRange & {
  sortBy?: string;
  sequenceBy?: string;
  /** The status of an order. */
  deliveryStatus?: string;
  /** The status of a subscription request. */
  status?: string;
  deliveryBoyId?: number;
  /** Only buyers with an active subscription. Undefined means all buyers. */
  subscribed?: true;
};

export type PageFilter = StoreFilter & { page: number };

/** Converts the filter to query parameters. */
export const queryOf = (filter: PageFilter) => ({
  page: filter.page,
  start_date: filter.startDate,
  end_date: filter.endDate,
  sort_by: filter.sortBy,
  seq_by: filter.sequenceBy,
  delivery_status: filter.deliveryStatus,
  status: filter.status,
  db_id: filter.deliveryBoyId,
  subscribed: filter.subscribed,
});

/** A group of buttons to choose from. `names` has the values to send and their names, which are English in every language. */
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

/** Returns the texts for the search bar, one for each field that is set. The delivery person is not included. */
export function barTexts(filter: StoreFilter, buttons: FilterButtons[] = [], hasNames = false) {
  const dates = [filter.startDate, filter.endDate].flatMap((date) => (date ? dateHFormat(date) : []));
  const chosen = buttons.map(({ field, names }) => (hasNames ? names[filter[field] ?? ''] : filter[field]));
  return [dates.join('-'), ...chosen, filter.subscribed && t('estore.label.subscribedOnly')].filter(Boolean);
}
