import { apiGet, apiSet } from '../core/apiClient';
import { type ActionResult, blockingCall, isRecord, isYes } from '../core/serverCalls';

/** What the dairy's customers may do in their own app. */
export type CustomerAppSetting = {
  /** Else their bookings wait for the owner. */
  auto_approve_order_booking: boolean;
  accept_order_in_shift: 'both' | 'morning' | 'evening' | '';
  /** Which of the owner's numbers their app shows. */
  support_number: 'prim' | 'sec' | '';
  /** How many days ahead, and until what time such as "01:30 PM", they must tell of a vacation. */
  vacation_for_day: number | null;
  vacation_for_time: string | null;
};

const SETTINGS = '/api/v1/customer_app_settings';

export async function getCustomerAppSetting(): Promise<ActionResult<{ setting: CustomerAppSetting }>> {
  const answer = await blockingCall(apiGet(SETTINGS), { setting: isRecord<CustomerAppSetting> });
  return answer.success ? { success: true, setting: answer.data.setting } : answer;
}

/** The record that was loaded may hold more than what can be set. */
export function updateCustomerAppSettings(setting: CustomerAppSetting): Promise<ActionResult> {
  const { auto_approve_order_booking, vacation_for_day, vacation_for_time, support_number, accept_order_in_shift } = setting;
  const customer_app_settings = { auto_approve_order_booking, vacation_for_day, vacation_for_time, support_number, accept_order_in_shift };
  return blockingCall(apiSet('PUT', SETTINGS, { customer_app_settings }), { success: isYes });
}
