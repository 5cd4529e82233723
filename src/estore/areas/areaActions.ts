/*
 * Holds the server calls for delivery areas, and turns each answer into a result with a success
 * flag that the screens can branch on. Reads name the fields they expect and hand out plain rows,
 * with an empty list where the server left one out. Most changes run through `awaitChange`, which
 * makes sure that there is a message to show. The calls differ in how they wait: some block the
 * screen and others run in the background.
 */
import { t } from '../../core/i18n';
import type { EstoreDeliveryLocation } from '../../core/routes';
import { apiChange, apiDelete, apiGet, apiPost, apiPut } from '../../core/server/apiClient';
import type { ApiResult } from '../../core/server/request';
import {
  type ActionResult,
  backgroundCall,
  blockingCall,
  callFor,
  isAny,
  isList,
  isOptional,
  isRecord,
  isYes,
} from '../../core/server/serverCalls';
import type { PageResponse } from '../../core/slices/rows';
import type { Position } from '../../platform/location';

/**
 * The base of every path for areas below. A single area adds its id, and its products, persons and
 * payment mode come after that id.
 */
const AREAS = '/api/v2/estore/estore_delivery_locations';

type AreaFields = { areaName: string; coordinates: EstoreDeliveryLocation['coordinates'] };
type AreaId = { locationId: number };

/** Waits for a change of an area. The screen shows `message`, both after a success and after a failure. */
async function awaitChange(call: Promise<ApiResult>, wait = blockingCall): Promise<ActionResult> {
  // `wait` decides how the screen behaves meanwhile; it blocks unless the caller passes another
  // function.
  const result = await wait(call, { success: isYes, message: isAny<string> }, { screenTells: true });
  // An empty message from the server is replaced too, because `||` also skips an empty string. The
  // failure below uses `??`, which steps in only for a missing one.
  if (result.success) return { success: true, message: result.data.message || t('message.recordsUpdated') };
  return { ...result, message: result.message ?? 'Try again later!' };
}

/**
 * Loads one page of areas. `nextPage` is passed on as the server gives it, and null is one of its
 * possible values.
 */
export async function getEStoreLocations({
  page,
  isBGCall,
}: {
  page: number;
  isBGCall?: boolean;
}): Promise<ActionResult<{ rows: EstoreDeliveryLocation[]; nextPage: number | null }>> {
  const shape = { estore_delivery_locations: isList<EstoreDeliveryLocation>, meta: isRecord<PageResponse> };
  const result = await callFor(isBGCall)(apiGet(AREAS, { page }), shape);
  if (!result.success) return result;
  // An area may come without coordinates. An empty list takes their place, so that screens can map
  // over them without a check.
  const rows = result.data.estore_delivery_locations.map((area) => ({ ...area, coordinates: area.coordinates || [] }));
  return { success: true, rows, nextPage: result.data.meta.next_page };
}

/** The key is plural, although it holds a single area. */
const bodyOf = ({ areaName, coordinates }: AreaFields) => ({ estore_delivery_locations: { area_name: areaName, coordinates } });

export const createEstoreDeliveryLocationAction = (area: AreaFields) => awaitChange(apiPost(AREAS, bodyOf(area)));

/**
 * The id goes into the path only; the other fields form the body.
 */
export const updateEStoreLocation = ({ id, ...area }: AreaFields & { id: number }) => awaitChange(apiPut(`${AREAS}/${id}`, bodyOf(area)));

export const deleteEStore = ({ id }: { id: number }): Promise<ActionResult> => blockingCall(apiDelete(`${AREAS}/${id}`));

/**
 * Changes only the payment mode and waits in the background, unlike creating or updating an area.
 */
export const selectPaymentMethod = ({ locationId, paymentMethod }: AreaId & { paymentMethod: string }) =>
  awaitChange(
    apiChange(`${AREAS}/${locationId}/update_onetime_order_payment_mode`, { onetime_order_payment_mode: paymentMethod }),
    backgroundCall,
  );

/**
 * The same path serves for reading the links and for replacing them; only the method differs.
 */
const products = ({ locationId }: AreaId) => `${AREAS}/${locationId}/estore_delivery_location_milkman_products`;
const persons = ({ locationId }: AreaId) => `${AREAS}/${locationId}/estore_delivery_location_delivery_boys`;

/** The list may be missing if the area never had any. */
const links = isOptional(isList<number>);

export async function getEStoreLocationProducts(area: AreaId): Promise<ActionResult<{ rows: number[] }>> {
  // A missing list counts as no links, so the caller gets an array after every success.
  const result = await backgroundCall(apiGet(products(area)), { delivery_location_product_ids: links });
  return result.success ? { success: true, rows: result.data.delivery_location_product_ids || [] } : result;
}

/** Replaces all products of an area. The new list may be empty. */
export const addEstoreDeliveryLocationProductsAction = ({ productIds, ...area }: AreaId & { productIds: number[] }) =>
  awaitChange(apiChange(products(area), { estore_delivery_location_products: { product_ids: productIds } }));

export async function getEStoreLocationDeliveryBoy(area: AreaId): Promise<ActionResult<{ rows: number[] }>> {
  const result = await backgroundCall(apiGet(persons(area)), { delivery_location_delivery_boy_ids: links });
  return result.success ? { success: true, rows: result.data.delivery_location_delivery_boy_ids || [] } : result;
}

/**
 * Sends the complete list of ids under its own key, in the same way as for the products.
 */
export const addEstoreDeliveryLocationDeliveryBoy = ({ deliveryBoysIds, ...area }: AreaId & { deliveryBoysIds: number[] }) =>
  awaitChange(apiChange(persons(area), { estore_delivery_location_delivery_boys: { delivery_boy_ids: deliveryBoysIds } }));

/** Returns the position of an address. */
export async function getLatLong({ address }: { address: string }): Promise<ActionResult<{ place: Position }>> {
  const result = await blockingCall(
    apiGet('/api/v1/geocoders/lat_long', { address }),
    { coordinates: isList<number> },
    { screenTells: true },
  );
  // The latitude comes first in the answer. After a failure there is no data, and both values are
  // undefined.
  const [latitude, longitude] = result.data?.coordinates ?? [];
  // Compares with undefined because 0 is a valid coordinate: [0, 75] is a place, while [] or [22]
  // is a failure. The failure carries no message, so the callers show their own text.
  return latitude !== undefined && longitude !== undefined ? { success: true, place: { latitude, longitude } } : { success: false };
}
