import type { Answer } from './apiClient';
import { post } from './store';

/** A refusal comes with a good status: a flag, and its texts in a field that differs from call to call. */
type Refusable = { error?: boolean; success?: boolean; errors?: string[]; messages?: string[]; message?: string | string[] };
type TextField = 'errors' | 'messages' | 'message';

/**
 * Waits for a call under the wait dialog and gives its answer's data. After a failure or a refusal, which it has shown,
 * it gives nothing: `const data = await blockingCall(apiPost(path, body))`.
 */
export async function blockingCall<Data>(call: Promise<Answer<Data>>, textsIn: TextField = 'errors') {
  post({ type: 'START_LOADER' });
  const answer = await call;
  // After a failure the client has done so.
  if (answer.ok) post({ type: 'STOP_LOADER' });
  return accepted(answer, textsIn);
}

/** The same without the wait dialog, for a form whose button shows the progress. */
export const quietCall = async <Data>(call: Promise<Answer<Data>>, textsIn: TextField = 'errors') => accepted(await call, textsIn);

function accepted<Data>(answer: Answer<Data>, textsIn: TextField) {
  if (!answer.ok) return undefined;
  const refusal = answer.data as Refusable;
  if (refusal.error !== true && refusal.success !== false) return answer.data;
  post({ type: 'ERROR_ON_PAGE', message: [refusal[textsIn] ?? []].flat().join(', ') });
  return undefined;
}
