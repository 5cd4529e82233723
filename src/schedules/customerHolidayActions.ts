import { apiChange, apiDelete, apiGet } from '../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isAny, isList, isRecord, isYes } from '../core/server/serverCalls';
import type { PageResponse } from '../core/slices/rows';
import { dispatch } from '../core/store';

/** A day on which a customer wants no delivery. */
export type Leave = {
  id: number;
  date: string;
  remark: string;
  /** Formatted by the service. */
  created_at: string;
  customer: { id: number; name: string; address: string };
};

type Range = { startDate: Date; endDate: Date };

const V1 = '/api/v1/customers';
const ALL = `${V1}/buyer_customer_holidays`;
const leavesOf = (customerId: number) => `${V1}/${customerId}/buyer_customer_holidays`;

/**
 * Adds a leave from the start to the end date, both included. The open delivery list marks the customer as on leave at once, whichever day
 * it shows, and reloads when the user returns to it. If the service refuses, `message` has the reason.
 */
export async function createCustomerHoliday({
  customerId,
  startDate,
  endDate,
  remark,
}: Range & { customerId: number; remark?: string }): Promise<ActionResult> {
  const body = { buyer_customer_holiday: { start_date: startDate, end_date: endDate, remark } };
  const result = await blockingCall(apiChange(leavesOf(customerId), body), { success: isYes }, { screenTells: true });
  if (result.success) dispatch({ type: 'ADD_CUSTOMER_LEAVE', customerId });
  return result;
}

/** The same for up to 20 customers. Either all of them get the leave or none. */
export async function createBulkCustomersHoliday({
  selectedCustomerIds,
  startDate,
  endDate,
  remark,
}: Range & { selectedCustomerIds: number[]; remark: string }): Promise<ActionResult> {
  const body = { buyer_customer_holiday: { start_date: startDate, end_date: endDate, customer_ids: selectedCustomerIds, remark } };
  const result = await blockingCall(apiChange(`${ALL}/bulk_create_holidays`, body), { success: isYes }, { screenTells: true });
  if (result.success) dispatch({ type: 'ADD_BULK_CUSTOMER_LEAVE', customerIds: selectedCustomerIds });
  return result;
}

/** Loads the leaves of one day, and the number of leaves on each day that has any. */
export async function getCustomerHolidays(
  date: Date,
  isBGCall?: boolean,
): Promise<ActionResult<{ holidays: Leave[]; holidayCount: Record<string, number> }>> {
  const result = await callFor(isBGCall)(apiGet(ALL, { date }), {
    holidays: isList<Leave>,
    holiday_count: isRecord<Record<string, number>>,
  });
  return result.success ? { success: true, holidays: result.data.holidays, holidayCount: result.data.holiday_count } : result;
}

/** With "cancelLeave" and a date, this deletes the customer's leave on that date. */
export const delCustomerHolidays = ({
  customerId,
  holidayId,
  orderDate,
}: {
  customerId: number;
  holidayId: number | 'cancelLeave';
  orderDate?: Date;
}): Promise<ActionResult> => blockingCall(apiDelete(`${leavesOf(customerId)}/${holidayId}`, { date: orderDate }));

export async function cancelMultipleLeaves({ customerId, startDate, endDate }: Range & { customerId: number }): Promise<ActionResult> {
  const call = apiDelete(`${leavesOf(customerId)}/destroy_leaves`, { start_date: startDate, end_date: endDate });
  const result = await blockingCall(call, { message: isAny<string | undefined> });
  return result.success ? { success: true, message: result.data.message } : result;
}

/** Call after cancelling a leave from the delivery list, to update the customer there. */
export const resetCustomerHolidayFromDelivery = ({ customerId }: { customerId: number }) =>
  dispatch({ type: 'RESET_CUSTOMER_HOLIDAY_FROM_DELIVERY', customerId });

/** A day on which a customer got no delivery. */
type MissedDay = {
  /** Customer id and date, such as "12::2027-01-31". The service identifies leaves in the same way. */
  id: string;
  position: number;
  name: string;
  address: string;
  t_date: string;
};
export type LeaveReport = {
  rows: MissedDay[];
  /** The ids of all leaves in the report, including those on other pages. */
  leaves: string[];
  nextPage?: number | null;
};
type LeaveReportFilter = Range & { page: number; customerId?: number | null; deliveryBoyId?: number | null; isBGCall?: boolean };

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
    meta: isAny<PageResponse | undefined>,
  };
  const result = await callFor(isBGCall)(apiGet(`${ALL}/leave_report`, query), shape);
  if (!result.success) return result;
  const { leave_reports, marked_leaves: leaves, meta } = result.data;
  const rows = leave_reports.map((row) => ({ ...row, id: `${row.id}::${row.t_date}` }));
  return { success: true, rows, leaves, nextPage: meta?.next_page };
}
