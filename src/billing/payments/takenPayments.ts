import { createSignal } from '../../core/signal';

/** Those taken with this phone since the app has started. */
const taken = createSignal<{ customerId: number; amount: number; at: number }[]>([]);

export const notePayment = (customerId: number, amount: number) => taken.set([...taken.get(), { customerId, amount, at: Date.now() }]);

/** What a customer has paid since a list was drawn up, for one that stays as it is. */
export const usePaidSince = (customerId: number, drawnUp = '') =>
  taken.use().reduce((sum, one) => (one.customerId === customerId && !(one.at < Date.parse(drawnUp)) ? sum + one.amount : sum), 0);
