import { apiGet, apiPost, apiPut, apiRequest, apiSet } from '../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isAny, isList, isOptional, isRecord } from '../core/server/serverCalls';
import type { PageResponse } from '../core/slices/rows';

/** The settings for the SMS that the service sends for the dairy, and how many are left. */
export type SmsSetting = {
  /** Whether the chosen customers get an SMS for each delivery. */
  active: boolean;
  remaining_sms: number;
  expired_on: string | null;
  has_active_plan: boolean;
  has_sufficient_balance: boolean;
  header: string;
  footer: string;
  show_customer_name: boolean;
  /** Whether delivery messages include the customer's balance. */
  include_overall_sale_amount: boolean;
};

export type SmsPlan = {
  id: number;
  sms: number;
  price: number;
  /** In percent. */
  gst: number;
  total: number;
  /** In days. */
  validity: number;
};

export type SmsLogEntry = {
  id: number;
  receiver_name: string;
  receiver_position: number;
  message: string;
  /** The message without line breaks, for the list. */
  formatted_message: string;
  status: string;
  status_remark: string;
  sms_count: number;
  /** Like `sent_time`, formatted by the service. */
  created_at: string;
  sent_time: string;
  is_web_sms_invoice: boolean;
  read: boolean;
};

const SETTINGS = '/api/v1/sms_settings';
const untitled = { typeOf: 'toast' } as const;

/** The customers who get delivery messages. If there are none, the service may leave out the record. */
const recipients = isOptional(isRecord<{ buyer_customer_ids?: number[] | null }>);

export async function getSmsSetting(): Promise<ActionResult<{ setting: SmsSetting; recipientIds: number[] }>> {
  const result = await blockingCall(apiGet(SETTINGS), { sms_setting: isRecord<SmsSetting>, selected_customers: recipients });
  if (!result.success) return result;
  const { sms_setting, selected_customers } = result.data;
  return { success: true, setting: sms_setting, recipientIds: selected_customers?.buyer_customer_ids || [] };
}

type SettingChange = { active?: boolean; header?: string; footer?: string; showCustomerName?: boolean; includeOverallSaleAmount?: boolean };

/** Changes only the fields given. */
export const updateSMSSetting = ({ showCustomerName, includeOverallSaleAmount, ...fields }: SettingChange): Promise<ActionResult> => {
  const sms_setting = { ...fields, show_customer_name: showCustomerName, include_overall_sale_amount: includeOverallSaleAmount };
  return blockingCall(apiSet('PATCH', SETTINGS, { sms_setting }), {}, untitled);
};

export const getSmsPlans = (): Promise<ActionResult<{ data: { sms_plans: SmsPlan[] } }>> =>
  backgroundCall(apiGet('/api/v1/sms_plans'), { sms_plans: isList<SmsPlan> });

/** Sets the customers who get an SMS about their deliveries. All others get none. */
export async function sendSmsToCustomers(ids: number[]): Promise<ActionResult<{ recipientIds: number[] }>> {
  const call = apiPut('/api/v1/send_sms_to_buyer_customers', { send_sms_to_buyer_customer: { buyer_customer_ids: ids } });
  const result = await blockingCall(call, { selected_customers: recipients }, untitled);
  return result.success ? { success: true, recipientIds: result.data.selected_customers?.buyer_customer_ids || ids } : result;
}

type LogQuery = {
  startDate?: Date;
  endDate?: Date;
  /** Empty or null for all. */
  receiverId?: number | null | '';
  /** Empty for all. */
  status?: string;
  page: number;
  /** Customers, or the sellers of the milk-collection side. */
  type?: 'bc' | 'mc';
};
type LogPage = { sms_logs: SmsLogEntry[]; total_used: number; meta: PageResponse };

export function getSentSmsLog({
  startDate,
  endDate,
  receiverId,
  status = '',
  page,
  type = 'bc',
}: LogQuery): Promise<ActionResult<{ data: LogPage }>> {
  const params = { start_date: startDate, end_date: endDate, receiver_id: receiverId, status, page, type };
  return backgroundCall(apiGet('/api/v1/sms_logs', params), {
    sms_logs: isList<SmsLogEntry>,
    total_used: isAny<number>,
    meta: isRecord<PageResponse>,
  });
}

/** Loads the header and footer for messages that the app writes itself. */
export const getSMSHeaderFooter = ({
  customerId,
}: {
  customerId: number;
}): Promise<ActionResult<{ data: { header: string; footer: string } }>> =>
  blockingCall(apiGet(`${SETTINGS}/sms_header_footer`, { customer_id: customerId }), { header: isAny<string>, footer: isAny<string> });

/** Has the service send each customer the bill for a range of days. */
export const sendInvoiceByWebSMS = (fields: { customerIds: number[]; startDate: Date; endDate: Date }): Promise<ActionResult> => {
  const web_sms_invoice = { milkman_buyer_customer_ids: fields.customerIds, start_date: fields.startDate, end_date: fields.endDate };
  return blockingCall(apiPost('/api/v1/web_sms_invoices', { web_sms_invoice }), {}, untitled);
};

export const resendSms = ({ id }: { id: number }): Promise<ActionResult> =>
  blockingCall(apiRequest(`/api/v1/sms_logs/${id}/resend_sms`), {}, untitled);
