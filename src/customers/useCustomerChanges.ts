import { useReturn } from '../components/useReturn';
import type { ActionResult } from '../core/serverCalls';

const changes = { count: 0 };

/** What a customer owes or gets has changed: by a payment, a delivered line, a charge, a leave, a booking, or in his profile. */
export function noteCustomerChange() {
  changes.count += 1;
}

/** The same for a call that may be refused. */
export async function changesCustomer<Answer extends ActionResult>(call: Promise<Answer>): Promise<Answer> {
  const answer = await call;
  if (answer.success) noteCustomerChange();
  return answer;
}

/** For a screen that shows what customers owe or get: else its next payment or delivery would begin with what held before. */
export const useCustomerChanges = (reload: () => void) => useReturn(reload, changes);
