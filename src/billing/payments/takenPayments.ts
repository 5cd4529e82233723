import { createSignal } from '../../core/signal';

/** The payments that were received on this phone since the app started. */
const taken = createSignal<{ customerId: number; amount: number; at: number }[]>([]);

export const notePayment = (customerId: number, amount: number) => taken.set([...taken.get(), { customerId, amount, at: Date.now() }]);

/** Returns how much a customer has paid since the service created a list, which later payments don't change. */
export const usePaidSince = (customerId: number, createdAt = '') =>
  taken.use().reduce((sum, one) => (one.customerId === customerId && !(one.at < Date.parse(createdAt)) ? sum + one.amount : sum), 0);
