import { apiGet, apiRequest } from '../../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isAny, isList, isRecord, isText } from '../../core/server/serverCalls';

/** The amount that a customer owes at the end of the chosen day. */
export type Due = {
  id: number;
  name: string;
  mobile_no: string;
  address: string;
  due: number;
  /** The date of the last delivery until then, such as "2027-01-31". */
  last_order_date: string | null;
};

/** The service creates a list on request. Without a status, none has been requested for that day yet. */
export type DueList = { status: '' | 'pending' | 'completed' | null; created_at: string | null; data?: Due[] | null };

type Wanted = { tillDate: Date };
const DUES = '/api/v1/due_list_reports';
/** `data` may be missing if there are no rows. */
const dueList = (value: unknown): value is DueList => isRecord<DueList>(value) && (value.data == null || isList(value.data));

const listOf = async (call: ReturnType<typeof apiGet>, isBGCall?: boolean): Promise<ActionResult<{ data: DueList }>> => {
  const result = await callFor(isBGCall)(call, { due_list: dueList });
  return result.success ? { success: true, data: result.data.due_list } : result;
};

export const getDueListReport = ({ tillDate, isBGCall }: Wanted & { isBGCall: boolean }) =>
  listOf(apiGet(DUES, { till_date: tillDate }), isBGCall);

/** Has the service create a new list for that day. */
export const generateDueListReport = ({ tillDate }: Wanted) => listOf(apiRequest(DUES, { till_date: tillDate }));

/** Returns the service's message to remind a customer of a due. */
export const fetchDueSmsMessage = ({ customerId, tillDate, due }: Wanted & { customerId: number; due: number }) =>
  blockingCall(apiGet('/api/v1/buyer_customer_orders/customer_due_msg', { customer_id: customerId, till_date: tillDate, due }), {
    message: isText,
    mobile_no: isAny<string>,
  });
