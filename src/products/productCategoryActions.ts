import { apiDelete, apiGet, apiPatch, apiPost } from '../core/apiClient';
import { blockingCall } from '../core/blockingCall';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { post } from '../core/store';

const CATEGORIES = '/api/v1/product_categories';

type CategoryFields = {
  name: string;
  /** A newly picked picture as data; null keeps the one that the service has. */
  avatar: string | null;
  show_on_cust_app?: boolean;
};

export async function getProductCategories(isBgCall = false) {
  post({ type: isBgCall ? 'RESET_ERROR_ON_PAGE' : 'START_LOADER' });
  const answer = await apiGet<{ product_categories: ProductCategoryRecord[] }>(CATEGORIES);
  if (!answer.ok) return { success: false };
  if (!isBgCall) post({ type: 'STOP_LOADER' });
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
