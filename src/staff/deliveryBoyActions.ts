import { t } from '../core/i18n';
import { apiDelete, apiGet, apiPatch, apiPost, apiPut, apiRequest } from '../core/server/apiClient';
import { type Refusal, reasonOf } from '../core/server/refusal';
import {
  type ActionResult,
  backgroundCall,
  blockingCall,
  callFor,
  isAny,
  isList,
  isRecord,
  isYes,
  only200,
} from '../core/server/serverCalls';
import type { DeliveryBoy } from '../core/slices/deliveryBoys';
import { dispatch } from '../core/store';
import type { CustomerToAssign, GroupPermissions } from './deliveryPerson';

const PERSONS = '/api/v1/delivery_boys';
const persons = { delivery_boys: isList<DeliveryBoy> };
const person = { delivery_boy: isRecord<DeliveryBoy> };

type Person = { deliveryBoyId: number };

/** Loads all delivery persons for the pickers, or with `onlyActiveDb` only those who still work. */
export async function getDeliveryBoysList({
  isBGCall = false,
  onlyActiveDb = false,
} = {}): Promise<ActionResult<{ deliveryBoys: DeliveryBoy[] }>> {
  const result = await callFor(isBGCall)(apiGet(`${PERSONS}/list`, { active_db: onlyActiveDb }), persons);
  if (!result.success) return result;
  const deliveryBoys = result.data.delivery_boys;
  // Reports and payments share the list in the store, and also need those who no longer work.
  if (!onlyActiveDb) dispatch({ type: 'GET_DELIVERY_PERSONS', deliveryBoys });
  return { success: true, deliveryBoys };
}

/** Loads all delivery persons for the screen that manages them. */
export async function getDeliveryBoysAction(): Promise<ActionResult> {
  const result = await backgroundCall(apiGet(`${PERSONS}/list`), persons);
  if (result.success) dispatch({ type: 'GET_DELIVERY_BOYS', deliveryBoys: result.data.delivery_boys });
  return result;
}

export type NewDeliveryBoy = { name: string; mobile_no: string; password: string; otp: string; otpStep?: true };

/** Without a code, the service sends one to the person's phone. With it, it creates the account. The owner keeps their own tokens. */
export const addDeliveryBoyAction = (fields: NewDeliveryBoy): Promise<ActionResult> => {
  const send = fields.otpStep ? apiPost : apiRequest;
  return blockingCall(only200(send('/api/v1/auth', { ...fields, role: 'delivery_boy' }, { isForOtherUser: true, reason: whyNot })));
};

const whyNot = ({ errors }: Refusal, status: number) => (status === 500 ? t('error.500') : reasonOf({ errors }));

export async function updateDeliveryBoy({
  deliveryBoyId,
  name,
  active,
}: Person & { name: string; active: boolean }): Promise<ActionResult> {
  const user = { name, delivery_boy_attributes: { active } };
  const result = await blockingCall(apiPatch(`${PERSONS}/${deliveryBoyId}`, { user }), person);
  if (result.success) dispatch({ type: 'UPDATE_DELIVERY_BOY', deliveryBoyId, deliveryBoy: result.data.delivery_boy });
  return result;
}

export async function deleteDeliveryBoy(id: number): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`${PERSONS}/${id}`));
  if (result.success) dispatch({ type: 'DELETE_DELIVERY_BOY', id });
  return result;
}

export type NewNumber = { newMobileNo: string; isOtpStep: boolean; otp: string; password: string };

/** First sends a code to the new number, then needs this code and the owner's password. A refusal always has a `message`. */
export async function updateDeliveryBoyMobileNo({
  deliveryBoyId,
  newMobileNo,
  isOtpStep,
  otp,
  password,
}: Person & NewNumber): Promise<ActionResult> {
  const body = { new_mobile_no: newMobileNo, is_otp_step: isOtpStep, otp, password };
  const call = apiPatch(`${PERSONS}/${deliveryBoyId}/update_mobile_no`, body);
  const result = await blockingCall(call, { success: isYes }, { screenTells: true, between: '\n' });
  return result.success ? result : { success: false, message: result.message ?? 'Error to update mobile no' };
}

export async function getPermissionList({ deliveryBoyId }: Person): Promise<ActionResult<{ permissions: GroupPermissions }>> {
  const result = await backgroundCall(apiGet(`${PERSONS}/${deliveryBoyId}/db_permissions`), {
    group_permissions: isRecord<GroupPermissions>,
  });
  return result.success ? { success: true, permissions: result.data.group_permissions } : result;
}

/** Removes every permission that is not in the list. */
export async function updateDBPermissionsAction({ deliveryBoyId, permissions }: Person & { permissions: string[] }): Promise<ActionResult> {
  const result = await blockingCall(apiPatch(`${PERSONS}/${deliveryBoyId}/update_permissions`, { permissions }), person);
  if (result.success) dispatch({ type: 'UPDATE_DELIVERY_BOY_PERMISSIONS', deliveryBoyId, deliveryBoy: result.data.delivery_boy });
  return result;
}

export async function getDeliveryBoyCustomerListAction({
  deliveryBoyId,
  filterStatus,
}: Person & { filterStatus: string }): Promise<ActionResult<{ customers: CustomerToAssign[] }>> {
  const call = apiGet(`${PERSONS}/${deliveryBoyId}/db_customers`, { filter_status: filterStatus });
  const result = await backgroundCall(call, { customers: isList<CustomerToAssign> });
  if (!result.success) return result;
  // The service may leave out `assigned_db` if a customer has no delivery person.
  return { success: true, customers: result.data.customers.map((row) => ({ ...row, assigned_db: row.assigned_db || [] })) };
}

/** Customers in neither list stay as they are. */
export async function updateDBCustomersAction({
  deliveryBoyId,
  assignCustomerIds,
  unassignCustomerIds,
}: Person & { assignCustomerIds: number[]; unassignCustomerIds: number[] }): Promise<ActionResult> {
  const body = { assign_customer_ids: assignCustomerIds, unassign_customer_ids: unassignCustomerIds };
  const call = apiPut(`${PERSONS}/${deliveryBoyId}/assign_customers`, body);
  const result = await blockingCall(call, { success: isYes, message: isAny<string | undefined> });
  return result.success ? { success: true, message: result.data.message } : result;
}
