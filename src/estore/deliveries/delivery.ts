import { color } from '../../core/theme';
import { estoreFilters } from '../estoreStatus';
import { datesText, type OrderFilter } from '../orders/order';

/** What the list of deliveries is limited to: at first those that are ready. */
export type DeliveryFilter = Omit<OrderFilter, 'sortBy'> & { deliveryStatus: string; deliveryBoyId?: number };
export const readyToDeliver: DeliveryFilter = { deliveryStatus: 'confirmed' };

/** The delivery person counts nowhere in the bar over the list. */
export const filterCount = ({ startDate, endDate, sequenceBy, deliveryStatus }: DeliveryFilter) =>
  [startDate ?? endDate, sequenceBy, deliveryStatus].filter(Boolean).length;

const { sequenceByBtns, deliveryStatusBtns } = estoreFilters.deliveries;

/** What the bar says: the words of the chosen buttons. */
export const filterSummary = ({ sequenceBy, deliveryStatus, ...dates }: DeliveryFilter) =>
  [
    datesText(dates),
    sequenceByBtns.find(({ id }) => id === sequenceBy)?.name,
    deliveryStatusBtns.find(({ id }) => id === deliveryStatus)?.name,
  ]
    .filter(Boolean)
    .join(', ');

/** A way to pay at the door. */
export type PaymentMethod = {
  title: string;
  value: string;
  sub_title?: string;
  /** The picture of a code that the buyer scans. */
  upi_url?: string;
  active?: boolean;
};

/** What is counted on this side of the store; the titles are the last part of their text keys too. */
export const esoreOnetimeboxCard = {
  'Completed Delivery': { backgroundColor: '#d4f5cb', iconColor: color.brand, iconName: 'checkmark-circle-sharp' },
  'Pending Delivery': { backgroundColor: '#fad6af', iconColor: color.pending, iconName: 'alert-circle' },
  'Cancelled Delivery': { backgroundColor: '#f5c9c4', iconColor: color.rejected, iconName: 'close-circle-sharp' },
};
export type CountTitle = keyof typeof esoreOnetimeboxCard;
