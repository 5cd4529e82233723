import { apiDelete, apiGet, apiPatch, apiPost } from '../core/apiClient';
import { type ActionResult, blockingCall, callFor, list, plain, record } from '../core/serverCalls';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { post } from '../core/store';

const CATEGORIES = '/api/v1/product_categories';

type CategoryFields = {
  name: string;
  /** A newly picked picture as data; null keeps the one that the service has. */
  avatar: string | null;
  show_on_cust_app?: boolean;
};

/** Loads the list anew, under the wait dialog unless it happens in the background. */
export async function getProductCategories(isBGCall = false): Promise<ActionResult> {
  const answer = await callFor(isBGCall)(apiGet(CATEGORIES), { product_categories: list<ProductCategoryRecord> });
  if (answer.success) post({ type: 'SET_PRODUCT_CATEGORIES', productCategories: answer.data.product_categories });
  return answer;
}

export async function createProductCategory(fields: CategoryFields): Promise<ActionResult> {
  const answer = await blockingCall(apiPost(CATEGORIES, fields), { product_category: record<ProductCategoryRecord> });
  if (answer.success) post({ type: 'ADD_PRODUCT_CATEGORY', productCategory: answer.data.product_category });
  return answer;
}

/** Changes only the fields given. */
export async function updateProductCategory(id: number, fields: Partial<CategoryFields> & { position?: number }): Promise<ActionResult> {
  const shape = { product_category: record<ProductCategoryRecord>, message: plain<string | undefined> };
  const answer = await blockingCall(apiPatch(`${CATEGORIES}/${id}`, fields), shape);
  if (!answer.success) return answer;
  post({ type: 'UPDATE_PRODUCT_CATEGORY', productCategory: answer.data.product_category });
  return { success: true, message: answer.data.message };
}

export async function deleteProductCategory(id: number): Promise<ActionResult> {
  const answer = await blockingCall(apiDelete(`${CATEGORIES}/${id}`));
  if (answer.success) post({ type: 'DELETE_PRODUCT_CATEGORY', id });
  return answer;
}
