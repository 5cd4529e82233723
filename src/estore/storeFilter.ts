import type { DateRange } from '../components/quickDates';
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

/** Buttons of which one is chosen. They are English in every language. */
export type FilterButtons = {
  field: 'sortBy' | 'sequenceBy' | 'deliveryStatus' | 'status';
  label: TextKey;
  data: { id: string; name: string }[];
};

const sequence: FilterButtons = {
  field: 'sequenceBy',
  label: 'estore.label.sequenceBy',
  data: [
    { id: 'desc', name: 'Latest First' },
    { id: 'asc', name: 'Oldest First' },
  ],
};

export const orderButtons: FilterButtons[] = [
  {
    field: 'sortBy',
    label: 'estore.label.sortBy',
    data: [
      { id: 'delivery_date', name: 'Delivery Date' },
      { id: 'created_at', name: 'Created Date' },
    ],
  },
  sequence,
  {
    field: 'deliveryStatus',
    label: 'estore.label.deliveryStatus',
    data: ['pending', 'confirmed', 'delivered', 'declined', 'cancelled'].map((id) => ({ id, name: id })),
  },
];

export const requestButtons: FilterButtons[] = [
  {
    field: 'sortBy',
    label: 'estore.label.sortBy',
    data: [
      { id: 'start_date', name: 'Delivery Start Date' },
      { id: 'created_at', name: 'Created Date' },
    ],
  },
  sequence,
  {
    field: 'status',
    label: 'estore.label.subscriptionStatus',
    data: [
      { id: 'active', name: 'Active' },
      { id: 'pending', name: 'Pending' },
      { id: 'declined', name: 'Declined' },
    ],
  },
];

export const deliveryButtons: FilterButtons[] = [
  sequence,
  {
    field: 'deliveryStatus',
    label: 'estore.label.deliveryStatus',
    data: [
      { id: 'confirmed', name: 'Ready to Delivery' },
      { id: 'delivered', name: 'Delivered' },
      { id: 'declined', name: 'Declined' },
    ],
  },
];

/** What the bar over a list tells of its filter, one text for each thing that is set; a delivery person shows nowhere there. */
export const textsOf = (filter: StoreFilter, buttons: FilterButtons[] = [], says: 'id' | 'name' = 'id') =>
  [
    [filter.startDate, filter.endDate].flatMap((date) => (date ? dateHFormat(date) : [])).join('-'),
    ...buttons.map(({ field, data }) => data.find(({ id }) => id === filter[field])?.[says]),
    filter.subscribed && t('estore.label.subscribedOnly'),
  ].filter(Boolean);
