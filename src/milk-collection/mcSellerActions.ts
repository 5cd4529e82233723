import { apiDelete, apiGet, apiPost, apiPut } from '../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isAny, isList } from '../core/server/serverCalls';
import type { Seller } from '../core/slices/milkCollection/sellers';
import { dispatch } from '../core/store';
import type { NewSellerProduct, SellerProductChanges } from './sellers/seller';

const SELLERS = '/api/v1/milk_collection/seller_customers';

/** Loads all sellers into the store. */
export async function getSellersAction(isBGCall = false): Promise<ActionResult> {
  const result = await callFor(isBGCall)(apiGet(SELLERS), { sellers: isList<Seller>, positions: isList<number> });
  if (!result.success) return result;
  const { sellers, positions } = result.data;
  dispatch({ type: 'GET_MC_SELLERS', sellers, positions });
  return result;
}

/** The fields of the seller forms. If a new seller has no code, the service assigns one. */
export type SellerFields = { name: string; mobile_no: string; code: string; address: string };

/** Creates a seller. The list has to reload after this. Without a `message`, the user has already seen the error. */
export const createSellerAction = (
  seller: SellerFields & { seller_customer_products_attributes: NewSellerProduct[] },
): Promise<ActionResult> => blockingCall(apiPost(SELLERS, { seller_customer: seller }), undefined, { screenTells: true, between: '\n' });

type SellerChange = Partial<SellerFields> & {
  id: number;
  active?: boolean;
  position?: number;
  seller_customer_products_attributes?: SellerProductChanges;
};

/** Changes only the given fields of a seller, also in the store. */
export async function updateSellerAction({ id, ...seller_customer }: SellerChange): Promise<ActionResult> {
  const result = await blockingCall(apiPut(`${SELLERS}/${id}`, { seller_customer }), { seller_customer: isAny<Partial<Seller>> });
  if (result.success) dispatch({ type: 'UPDATE_SELLER_CUSTOMER', sellerId: id, seller: result.data.seller_customer });
  return result;
}

export async function destroySellerAction({ id }: { id: number }): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`${SELLERS}/${id}`));
  if (result.success) dispatch({ type: 'DELETE_SELLER_CUSTOMER', sellerId: id });
  return result;
}
