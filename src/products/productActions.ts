import { apiDelete, apiGet, apiPost } from '../core/apiClient';
import { blockingCall, underWaitDialog } from '../core/serverCalls';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { post, store } from '../core/store';
import type { ProductFields } from './product';

const PRODUCTS = '/api/v1/milkman_products';

/** Loads the list anew, under the wait dialog unless it is silent; false when that failed. */
export async function getMilkmanDairyItems(silent = false): Promise<MilkmanProduct[] | false> {
  if (silent) post({ type: 'RESET_ERROR_ON_PAGE' });
  const call = apiGet<MilkmanProduct[]>(PRODUCTS);
  const answer = await (silent ? call : underWaitDialog(call));
  if (!answer.ok) return false;
  post({ type: 'MILKMAN_DAIRY_ITEMS', data: answer.data });
  return answer.data;
}

/** The first product is a step of the guide that sets up a new dairy. */
export async function addMyProduct(fields: ProductFields) {
  const isFirst = !store.getState().user.setupStepProgress.addProduct;
  const added = await blockingCall(apiPost(PRODUCTS, fields));
  if (added && isFirst) post({ type: 'UPDATE_SETUP_STEP_GUIDE_PROGRESS', setupStepProgress: { addProduct: true } });
  return added !== undefined;
}

/** Changes only the fields given. */
export const updateMyProduct = async (id: number, fields: Partial<ProductFields> & { position?: number; in_stock?: boolean }) =>
  (await blockingCall(apiPost(`${PRODUCTS}/${id}/update_product`, fields))) !== undefined;

export const deleteMyProduct = async (id: number) => (await blockingCall(apiDelete(`${PRODUCTS}/${id}`))) !== undefined;

/** Changes this one product in the list, which needs no reload. */
export async function updateProductAvailableStatus(id: number, inStock: boolean) {
  const isChanged = await updateMyProduct(id, { in_stock: inStock });
  if (isChanged) post({ type: 'MILKMAN_DAIRY_ITEMS_UPDATE', productId: id, inStock });
  return isChanged;
}
