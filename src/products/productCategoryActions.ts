import { apiDelete, apiGet, apiPatch, apiPost } from '../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isAny, isList, isRecord } from '../core/server/serverCalls';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { dispatch } from '../core/store';

const CATEGORIES = '/api/v1/product_categories';

type CategoryFields = {
  name: string;
  /** A newly picked picture as a data URL. If null, the category keeps its picture. */
  avatar: string | null;
  show_on_cust_app?: boolean;
};

/** Reloads the list, with the wait dialog unless it happens in the background. */
export async function getProductCategories(isBGCall = false): Promise<ActionResult> {
  const answer = await callFor(isBGCall)(apiGet(CATEGORIES), { product_categories: isList<ProductCategoryRecord> });
  if (answer.success) dispatch({ type: 'SET_PRODUCT_CATEGORIES', productCategories: answer.data.product_categories });
  return answer;
}

export async function createProductCategory(fields: CategoryFields): Promise<ActionResult> {
  const answer = await blockingCall(apiPost(CATEGORIES, fields), { product_category: isRecord<ProductCategoryRecord> });
  if (answer.success) dispatch({ type: 'ADD_PRODUCT_CATEGORY', productCategory: answer.data.product_category });
  return answer;
}

/** Changes only the fields given. */
export async function updateProductCategory(id: number, fields: Partial<CategoryFields> & { position?: number }): Promise<ActionResult> {
  const shape = { product_category: isRecord<ProductCategoryRecord>, message: isAny<string | undefined> };
  const answer = await blockingCall(apiPatch(`${CATEGORIES}/${id}`, fields), shape);
  if (!answer.success) return answer;
  dispatch({ type: 'UPDATE_PRODUCT_CATEGORY', productCategory: answer.data.product_category });
  return { success: true, message: answer.data.message };
}

export async function deleteProductCategory(id: number): Promise<ActionResult> {
  const answer = await blockingCall(apiDelete(`${CATEGORIES}/${id}`));
  if (answer.success) dispatch({ type: 'DELETE_PRODUCT_CATEGORY', id });
  return answer;
}
