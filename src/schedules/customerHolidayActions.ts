import { apiChange, apiDelete, apiGet } from '../core/apiClient';
import { type ActionResult, blockingCall, callFor, isAny, isList, isRecord } from '../core/serverCalls';
import type { PageAnswer } from '../core/slices/rows';
import { dispatch } from '../core/store';

/** A day on which a customer wants nothing. */
export type Leave = {
  id: number;
  date: string;
  remark: string;
  /** As the service writes it. */
  created_at: string;
  customer: { id: number; name: string; address: string };
};

type Range = { startDate: Date; endDate: Date };

const V1 = '/api/v1/customers';
const ALL = `${V1}/buyer_customer_holidays`;
const of = (customerId: number) => `${V1}/${customerId}/buyer_customer_holidays`;

/**
 * Both days included. The customer's row in the open delivery list is on leave at once, whatever day that shows; who comes back to
 * the list sees what holds on its day. A refusal comes back as `message`.
 */
export async function createCustomerHoliday({
  customerId,
  startDate,
  endDate,
  remark,
}: Range & { customerId: number; remark?: string }): Promise<ActionResult> {
  const body = { buyer_customer_holiday: { start_date: startDate, end_date: endDate, remark } };
  const answer = await blockingCall(apiChange(of(customerId), body), {}, { screenTells: true });
  if (answer.success) dispatch({ type: 'ADD_CUSTOMER_LEAVE', customerId });
  return answer;
}

/** The same for up to 20 customers, all or none. */
export async function createBulkCustomersHoliday({
  selectedCustomerIds,
  startDate,
  endDate,
  remark,
}: Range & { selectedCustomerIds: number[]; remark: string }): Promise<ActionResult> {
  const body = { buyer_customer_holiday: { start_date: startDate, end_date: endDate, customer_ids: selectedCustomerIds, remark } };
  const answer = await blockingCall(apiChange(`${ALL}/bulk_create_holidays`, body), {}, { screenTells: true });
  if (answer.success) dispatch({ type: 'ADD_BULK_CUSTOMER_LEAVE', customerIds: selectedCustomerIds });
  return answer;
}

/** The leaves of one day, and how many there are on each day that has any. */
export async function getCustomerHolidays(
  date: Date,
  isBGCall?: boolean,
): Promise<ActionResult<{ holidays: Leave[]; holidayCount: Record<string, number> }>> {
  const answer = await callFor(isBGCall)(apiGet(ALL, { date }), {
    holidays: isList<Leave>,
    holiday_count: isRecord<Record<string, number>>,
  });
  return answer.success ? { success: true, holidays: answer.data.holidays, holidayCount: answer.data.holiday_count } : answer;
}

/** "cancelLeave" with a date is the customer's leave of that day. */
export const delCustomerHolidays = ({
  customerId,
  holidayId,
  orderDate,
}: {
  customerId: number;
  holidayId: number | 'cancelLeave';
  orderDate?: Date;
}): Promise<ActionResult> => blockingCall(apiDelete(`${of(customerId)}/${holidayId}`, { date: orderDate }));

export async function cancelMultipleLeaves({ customerId, startDate, endDate }: Range & { customerId: number }): Promise<ActionResult> {
  const call = apiDelete(`${of(customerId)}/destroy_leaves`, { start_date: startDate, end_date: endDate });
  const answer = await blockingCall(call, { message: isAny<string | undefined> });
  return answer.success ? { success: true, message: answer.data.message } : answer;
}

/** For who has just taken back the leave of the open delivery list's day. */
export const resetCustomerHolidayFromDelivery = ({ customerId }: { customerId: number }) =>
  dispatch({ type: 'RESET_CUSTOMER_HOLIDAY_FROM_DELIVERY', customerId });

/** A day on which a customer got nothing. */
type MissedDay = {
  /** Made here, as the service names its leaves: "12::2027-01-31" is the customer's and the day's. */
  id: string;
  position: number;
  name: string;
  address: string;
  t_date: string;
};
export type LeaveReport = {
  rows: MissedDay[];
  /** The ids of those rows that are leaves, of all pages. */
  leaves: string[];
  nextPage?: number | null;
};
type LeaveReportFilter = Range & { page: number; customerId?: number; deliveryBoyId?: number; isBGCall?: boolean };

export async function getCustomerLeaveReport({
  startDate,
  endDate,
  page,
  customerId,
  deliveryBoyId,
  isBGCall,
}: LeaveReportFilter): Promise<ActionResult<LeaveReport>> {
  const query = { start_date: startDate, end_date: endDate, page, customer_id: customerId, delivery_id: deliveryBoyId };
  const shape = {
    leave_reports: isList<Omit<MissedDay, 'id'> & { id: number }>,
    marked_leaves: isList<string>,
    meta: isAny<PageAnswer | undefined>,
  };
  const answer = await callFor(isBGCall)(apiGet(`${ALL}/leave_report`, query), shape);
  if (!answer.success) return answer;
  const { leave_reports, marked_leaves: leaves, meta } = answer.data;
  const rows = leave_reports.map((row) => ({ ...row, id: `${row.id}::${row.t_date}` }));
  return { success: true, rows, leaves, nextPage: meta?.next_page };
}
