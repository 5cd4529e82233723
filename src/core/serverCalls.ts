import type { Answer } from './apiClient';
import { type Outcome, reasonOf } from './refusal';
import { post } from './store';

/** Shows the wait dialog until the answer is there. */
export async function underWaitDialog<Data>(call: Promise<Answer<Data>>) {
  post({ type: 'START_LOADER' });
  const answer = await call;
  // After a failure the client has done so.
  if (answer.ok) post({ type: 'STOP_LOADER' });
  return answer;
}

/**
 * Waits for a call and gives its answer's data. After a failure or a refusal, which has been shown by then, it gives
 * nothing. For a form whose button shows the progress, and for what the user does not wait for.
 */
export async function quietCall<Data>(call: Promise<Answer<Data>>) {
  const answer = await call;
  if (!answer.ok) return undefined;
  // A refusal may come with a good status.
  const refusal = answer.data as Partial<Outcome>;
  if (refusal.error !== true && refusal.success !== false) return answer.data;
  post({ type: 'ERROR_ON_PAGE', message: reasonOf(refusal) });
  return undefined;
}

/** The same under the wait dialog: `const data = await blockingCall(apiPost(path, body))`. */
export const blockingCall = <Data>(call: Promise<Answer<Data>>) => quietCall(underWaitDialog(call));
