import { apiPost } from '../../core/apiClient';
import { textOf } from '../../core/i18n';
import { blockingCall } from '../../core/serverCalls';
import type { Customer } from '../../core/slices/customers';
import { post } from '../../core/store';
import type { BulkCustomer } from './contact';

/** Makes all of them or none. */
export async function addBulkCustomerAction(cards: BulkCustomer[]) {
  const customers = cards.map(({ recordID, unit, ...card }) => ({ ...card, display_shift: textOf('label', card.shift) }));
  type Answer = { customers: Customer[]; message: string };
  const data = await blockingCall(apiPost<Answer>('/api/v2/customers/bulk_create_customers', { customers }));
  if (!data) return { success: false };
  post({ type: 'ADD_BULK_CUSTOMER', customer: data.customers });
  return { success: true, messages: data.message };
}
