import type { PageAnswer } from '../slices/rows';
import { type Action, dispatch } from '../store';
import type { ActionResult } from './serverCalls';

/** A page of a list in the store. `show` puts it there: the first page replaces the rows, later ones are added. */
export type StorePage = ActionResult<{ nextPage?: number | null; show: () => void }>;

/** Loads a page of a list in the store. `actionOf` returns the action that puts it there. */
export async function loadPage<Data extends { meta?: PageAnswer }>(
  call: Promise<ActionResult<{ data: Data }>>,
  actionOf: (data: Data) => Action,
): Promise<StorePage> {
  const answer = await call;
  if (!answer.success) return answer;
  const { data } = answer;
  return { success: true, nextPage: data.meta?.next_page, show: () => dispatch(actionOf(data)) };
}
