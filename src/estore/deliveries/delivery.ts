import { color } from '../../core/theme';

/** A payment method for paying at the door. */
export type PaymentMethod = {
  title: string;
  value: string;
  sub_title?: string;
  /** The URL of a QR code for the buyer to scan. */
  upi_url?: string;
  active?: boolean;
};

/** The looks of the count cards. Each title is also the last part of its text key. */
export const esoreOnetimeboxCard = {
  'Completed Delivery': { backgroundColor: '#d4f5cb', iconColor: color.brand, iconName: 'checkmark-circle-sharp' },
  'Pending Delivery': { backgroundColor: '#fad6af', iconColor: color.pending, iconName: 'alert-circle' },
  'Cancelled Delivery': { backgroundColor: '#f5c9c4', iconColor: color.rejected, iconName: 'close-circle-sharp' },
};
export type CountTitle = keyof typeof esoreOnetimeboxCard;
