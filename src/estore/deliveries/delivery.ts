import { color } from '../../core/theme';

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
