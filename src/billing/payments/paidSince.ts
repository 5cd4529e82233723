import { createSignal } from '../../core/signal';

/** The payments that were entered on this phone since the app started. A correction counts as a payment of the difference. */
const payments = createSignal<{ customerId: number; amount: number; at: number }[]>([]);

export const notePayment = (customerId: number, amount: number) =>
  payments.set([...payments.get(), { customerId, amount, at: Date.now() }]);

/** Returns how much a customer has paid since the service created a list, which later payments don't change. */
export function usePaidSince(customerId: number, createdAt?: string | null) {
  const start = Date.parse(createdAt ?? '') || 0;
  const paid = payments.use().filter((payment) => payment.customerId === customerId && payment.at >= start);
  return paid.reduce((sum, { amount }) => sum + amount, 0);
}
