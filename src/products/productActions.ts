import { apiChange, apiDelete, apiGet, apiPost } from '../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isList } from '../core/server/serverCalls';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { dispatch, store } from '../core/store';
import { type ProductFields, savedProduct } from './product';

const PRODUCTS = '/api/v1/milkman_products';

/** Reloads the list, with the wait dialog unless it happens in the background. */
export async function getMilkmanDairyItems(isBGCall = false): Promise<ActionResult> {
  const result = await callFor(isBGCall)(apiGet(PRODUCTS), isList<MilkmanProduct>);
  if (result.success) dispatch({ type: 'MILKMAN_DAIRY_ITEMS', data: result.data });
  return result;
}

/** Creates a product. For a new dairy, the first one completes a step of the setup guide. */
export async function addMyProduct(fields: ProductFields): Promise<ActionResult> {
  const isFirst = !store.getState().user.setupStepProgress.addProduct;
  const result = await blockingCall(apiPost(PRODUCTS, fields));
  if (result.success && isFirst) dispatch({ type: 'UPDATE_SETUP_STEP_GUIDE_PROGRESS', setupStepProgress: { addProduct: true } });
  return result;
}

const change = (id: number, fields: Partial<ProductFields> & { position?: number; in_stock?: boolean }): Promise<ActionResult> =>
  blockingCall(apiChange(`${PRODUCTS}/${id}/update_product`, fields));

const updateInList = (productId: number, changed: Partial<MilkmanProduct>) =>
  dispatch({ type: 'MILKMAN_DAIRY_ITEMS_UPDATE', productId, changed });

export async function updateMyProduct(id: number, fields: ProductFields): Promise<ActionResult> {
  const result = await change(id, fields);
  // The reload that follows may fail. Without this, the next edit of the product would send its old price.
  if (result.success) updateInList(id, savedProduct(fields));
  return result;
}

/** Other products change their positions too, so reload the list afterwards. */
export const moveMyProduct = (id: number, position: number) => change(id, { position });

export const deleteMyProduct = (id: number): Promise<ActionResult> => blockingCall(apiDelete(`${PRODUCTS}/${id}`));

/** Updates this product in the list, which needs no reload. */
export async function updateProductAvailableStatus(id: number, inStock: boolean): Promise<ActionResult> {
  const result = await change(id, { in_stock: inStock });
  if (result.success) updateInList(id, { in_stock: inStock });
  return result;
}
