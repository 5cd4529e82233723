import { apiChange, apiDelete, apiGet, apiPost } from '../core/apiClient';
import { type ActionResult, blockingCall, callFor, isList } from '../core/serverCalls';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { dispatch, store } from '../core/store';
import type { ProductFields } from './product';

const PRODUCTS = '/api/v1/milkman_products';

/** Loads the list anew, under the wait dialog unless it happens in the background. */
export async function getMilkmanDairyItems(isBGCall = false): Promise<ActionResult> {
  const answer = await callFor(isBGCall)(apiGet(PRODUCTS), isList<MilkmanProduct>);
  if (answer.success) dispatch({ type: 'MILKMAN_DAIRY_ITEMS', data: answer.data });
  return answer;
}

/** The first product is a step of the guide that sets up a new dairy. */
export async function addMyProduct(fields: ProductFields): Promise<ActionResult> {
  const isFirst = !store.getState().user.setupStepProgress.addProduct;
  const answer = await blockingCall(apiPost(PRODUCTS, fields));
  if (answer.success && isFirst) dispatch({ type: 'UPDATE_SETUP_STEP_GUIDE_PROGRESS', setupStepProgress: { addProduct: true } });
  return answer;
}

/** Changes only the fields given. */
export const updateMyProduct = (
  id: number,
  fields: Partial<ProductFields> & { position?: number; in_stock?: boolean },
): Promise<ActionResult> => blockingCall(apiChange(`${PRODUCTS}/${id}/update_product`, fields));

export const deleteMyProduct = (id: number): Promise<ActionResult> => blockingCall(apiDelete(`${PRODUCTS}/${id}`));

/** Changes this one product in the list, which needs no reload. */
export async function updateProductAvailableStatus(id: number, inStock: boolean): Promise<ActionResult> {
  const answer = await updateMyProduct(id, { in_stock: inStock });
  if (answer.success) dispatch({ type: 'MILKMAN_DAIRY_ITEMS_UPDATE', productId: id, inStock });
  return answer;
}
