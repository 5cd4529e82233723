/** A payment method for paying at the door. */
export type PaymentMethod = {
  title: string;
  value: string;
  sub_title?: string;
  /** The URL of a QR code for the buyer to scan. */
  upi_url?: string;
  active?: boolean;
};
