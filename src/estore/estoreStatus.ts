import { color } from '../core/theme';

/** The look of an icon in a ring, and of the text next to it. Without `color`, the icon has its default colour. */
type StatusLook = { borderColor: string; icon: string; color?: string; textStyle: { color: string } };

const look = (icon: string, tint: string): StatusLook => ({
  borderColor: tint,
  icon,
  color: tint,
  textStyle: { color: tint === color.pending ? color.pendingText : tint },
});

const orderLooks: Record<string, StatusLook> = {
  pending: look('calendar-blank-outline', color.pending),
  confirmed: look('calendar-account-outline', color.estore),
  delivered: look('calendar-check-outline', color.estoreDone),
  declined: look('calendar-remove-outline', color.danger),
  cancelled: look('calendar-minus', color.danger),
  pg_payment_pending: look('calendar-alert', color.pending),
  pg_payment_failed: look('calendar-remove-outline', color.danger),
  pg_payment_refunded: { ...look('calendar-start', color.estoreDone), borderColor: color.danger },
};
const requestLooks: Record<string, StatusLook> = {
  pending: look('calendar-blank-outline', color.pending),
  active: look('calendar-account-outline', color.estore),
  declined: look('calendar-remove-outline', color.danger),
};
const unknown: StatusLook = { ...look('calendar-alert', color.danger), color: undefined };

/** Returns how an order looks to the owner. */
export const orderStatusObj = ({ deliveryStatus }: { deliveryStatus: string }) => orderLooks[deliveryStatus] ?? unknown;

/** Returns how a subscription request looks. */
export const subsStatusObj = (status: string) => requestLooks[status] ?? unknown;

const deliveryLooks: Record<string, { borderColor: string; backgroundColor: string; text: string; textColor: string }> = {
  confirmed: { borderColor: color.pending, backgroundColor: '#fad6af', text: 'Ready to Delivery', textColor: color.pendingText },
  delivered: { borderColor: color.estoreDone, backgroundColor: '#d4f5cb', text: 'Product Delivered', textColor: color.approved },
  declined: { borderColor: color.danger, backgroundColor: '#f5c9c4', text: 'Delivery is Cancelled', textColor: color.rejected },
};

/** Returns how an order looks to the person who delivers it. `text` is the last part of a key under `estore.countCard`. */
export const esoreOnetimeOrderStatusJson = (status: string) => deliveryLooks[status] ?? { ...deliveryLooks.declined, text: 'Unknown' };
