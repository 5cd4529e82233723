/*
 * Reads and changes product categories on the service and mirrors each success in the store.
 * Loading replaces the list, while creating, updating and deleting touch a single category, so
 * they need no reload. After a failure the store stays as it was and the caller gets the failed
 * result.
 */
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
  const result = await callFor(isBGCall)(apiGet(CATEGORIES), { product_categories: isList<ProductCategoryRecord> });
  if (result.success) dispatch({ type: 'SET_PRODUCT_CATEGORIES', productCategories: result.data.product_categories });
  return result;
}

export async function createProductCategory(fields: CategoryFields): Promise<ActionResult> {
  // The record in the reply goes into the store, not the fields sent, because those have no id and
  // may hold the picture as a data URL.
  const result = await blockingCall(apiPost(CATEGORIES, fields), { product_category: isRecord<ProductCategoryRecord> });
  if (result.success) dispatch({ type: 'ADD_PRODUCT_CATEGORY', productCategory: result.data.product_category });
  return result;
}

/** Changes only the fields given. */
export async function updateProductCategory(id: number, fields: Partial<CategoryFields> & { position?: number }): Promise<ActionResult> {
  const shape = { product_category: isRecord<ProductCategoryRecord>, message: isAny<string | undefined> };
  const result = await blockingCall(apiPatch(`${CATEGORIES}/${id}`, fields), shape);
  // Returning early also narrows the type, so the lines below can read the data.
  if (!result.success) return result;
  dispatch({ type: 'UPDATE_PRODUCT_CATEGORY', productCategory: result.data.product_category });
  // The caller gets the service's message, which may be undefined, but not the record, which is
  // already in the store.
  return { success: true, message: result.data.message };
}

export async function deleteProductCategory(id: number): Promise<ActionResult> {
  // No record is expected in the reply; the given id is enough to remove the category from the
  // store.
  const result = await blockingCall(apiDelete(`${CATEGORIES}/${id}`));
  if (result.success) dispatch({ type: 'DELETE_PRODUCT_CATEGORY', id });
  return result;
}
