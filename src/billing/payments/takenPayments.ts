import { createSignal } from '../../core/signal';

/** The payments that were received on this phone since the app started. */
const taken = createSignal<{ customerId: number; amount: number; at: number }[]>([]);

export const notePayment = (customerId: number, amount: number) => taken.set([...taken.get(), { customerId, amount, at: Date.now() }]);

/** Returns how much a customer has paid since the service created a list, which later payments don't change. */
export function usePaidSince(customerId: number, createdAt?: string | null) {
  const start = Date.parse(createdAt ?? '') || 0;
  const paid = taken.use().filter((payment) => payment.customerId === customerId && payment.at >= start);
  return paid.reduce((sum, { amount }) => sum + amount, 0);
}
