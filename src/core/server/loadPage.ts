import type { PageResponse } from '../slices/rows';
import { type Action, dispatch } from '../store';
import type { ActionResult } from './serverCalls';

/** A page of a list in the store. `show` puts it there: the first page replaces the rows, later ones are added. */
export type StorePage = ActionResult<{ nextPage?: number | null; show: () => void }>;

/** Loads a page of a list in the store. `actionOf` returns the action that puts it there. */
export async function loadPage<Data extends { meta?: PageResponse }>(
  call: Promise<ActionResult<{ data: Data }>>,
  actionOf: (data: Data) => Action,
): Promise<StorePage> {
  const result = await call;
  if (!result.success) return result;
  const { data } = result;
  return { success: true, nextPage: data.meta?.next_page, show: () => dispatch(actionOf(data)) };
}
