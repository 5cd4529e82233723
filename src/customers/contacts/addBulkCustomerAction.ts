/*
 * Turns the cards into the service's fields, sends them in a single request and puts the customers
 * from the response into the store.
 */
import { textOf } from '../../core/i18n';
import { apiPost } from '../../core/server/apiClient';
import { type ActionResult, blockingCall, isAny, isList, isYes } from '../../core/server/serverCalls';
import type { Customer } from '../../core/slices/customers';
import { dispatch } from '../../core/store';
import type { BulkCustomer } from './contact';

/** Creates either all customers or none. */
export async function addBulkCustomerAction(cards: BulkCustomer[]): Promise<ActionResult> {
  // Takes out the two fields that serve only the app, and adds the label of the shift beside its
  // value.
  const customers = cards.map(({ recordID, unit, ...card }) => ({ ...card, display_shift: textOf('label', card.shift) }));
  const shape = { success: isYes, customers: isList<Customer>, message: isAny<string | undefined> };
  const result = await blockingCall(apiPost('/api/v2/customers/bulk_create_customers', { customers }), shape);
  // Returned before the dispatch, so a failed call leaves the store unchanged.
  if (!result.success) return result;
  dispatch({ type: 'ADD_BULK_CUSTOMER', customer: result.data.customers });
  return { success: true, message: result.data.message };
}
