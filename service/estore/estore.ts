import { routes } from '../context.ts';

/** The online store; nobody has ordered there yet. */
export const estore = () =>
  routes().get('/api/v2/estore/estore_onetime_order_deliveries/order_statuses_count', (c) => c.json({ delivery_pending_count: 0 }));
