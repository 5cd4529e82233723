import { apiDelete, apiGet, apiPatch, apiPost } from '../core/apiClient';
import { blockingCall, underWaitDialog } from '../core/serverCalls';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { post } from '../core/store';

const CATEGORIES = '/api/v1/product_categories';

type CategoryFields = {
  name: string;
  /** A newly picked picture as data; null keeps the one that the service has. */
  avatar: string | null;
  show_on_cust_app?: boolean;
};

/** Loads the list anew, under the wait dialog unless it is silent. */
export async function getProductCategories(silent = false) {
  if (silent) post({ type: 'RESET_ERROR_ON_PAGE' });
  const call = apiGet<{ product_categories: ProductCategoryRecord[] }>(CATEGORIES);
  const answer = await (silent ? call : underWaitDialog(call));
  if (!answer.ok) return { success: false };
  post({ type: 'SET_PRODUCT_CATEGORIES', productCategories: answer.data.product_categories });
  return { success: true };
}

export async function createProductCategory(fields: CategoryFields) {
  const data = await blockingCall(apiPost<{ product_category: ProductCategoryRecord }>(CATEGORIES, fields));
  if (data) post({ type: 'ADD_PRODUCT_CATEGORY', productCategory: data.product_category });
  return { success: data !== undefined };
}

/** Changes only the fields given. */
export async function updateProductCategory(id: number, fields: Partial<CategoryFields> & { position?: number }) {
  type Data = { product_category: ProductCategoryRecord; message?: string };
  const data = await blockingCall(apiPatch<Data>(`${CATEGORIES}/${id}`, fields));
  if (data) post({ type: 'UPDATE_PRODUCT_CATEGORY', productCategory: data.product_category });
  return { success: data !== undefined, message: data?.message };
}

export async function deleteProductCategory(id: number) {
  const data = await blockingCall(apiDelete(`${CATEGORIES}/${id}`));
  if (data) post({ type: 'DELETE_PRODUCT_CATEGORY', id });
  return { success: data !== undefined };
}
