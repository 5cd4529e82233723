import { apiGet, apiSet } from '../core/server/apiClient';
import { type ActionResult, blockingCall, isOptional, isRecord, isYes } from '../core/server/serverCalls';

/** The dairy's settings for the customer app. */
export type CustomerAppSetting = {
  /** Accepts bookings at once. Otherwise, they wait for the owner's approval. */
  auto_approve_order_booking: boolean;
  accept_order_in_shift: 'both' | 'morning' | 'evening' | '';
  /** Which of the owner's numbers the app shows. */
  support_number: 'prim' | 'sec' | '';
  /** Customers have to enter a vacation this many days in advance, by this time, such as "01:30 PM". */
  vacation_for_day: number | null;
  vacation_for_time: string | null;
};

const SETTINGS = '/api/v1/customer_app_settings';

/** What the form shows if the service has no settings for the dairy yet. */
const unsaved: CustomerAppSetting = {
  auto_approve_order_booking: false,
  accept_order_in_shift: '',
  support_number: '',
  vacation_for_day: 1,
  vacation_for_time: '',
};

export async function getCustomerAppSetting(): Promise<ActionResult<{ setting: CustomerAppSetting }>> {
  const result = await blockingCall(apiGet(SETTINGS), { setting: isOptional(isRecord<CustomerAppSetting>) });
  return result.success ? { success: true, setting: result.data.setting || unsaved } : result;
}

/** Sends only the fields that can be changed, since the loaded record may have more. */
export function updateCustomerAppSettings(setting: CustomerAppSetting): Promise<ActionResult> {
  const { auto_approve_order_booking, vacation_for_day, vacation_for_time, support_number, accept_order_in_shift } = setting;
  const customer_app_settings = { auto_approve_order_booking, vacation_for_day, vacation_for_time, support_number, accept_order_in_shift };
  return blockingCall(apiSet('PUT', SETTINGS, { customer_app_settings }), { success: isYes });
}
