import { apiGet, apiRequest } from './apiClient';
import type { Params } from './query';
import { type ActionResult, blockingCall, isText } from './serverCalls';

/** Has the service create a file at once, and returns its URL. */
export async function createFile(path: string, query: Params, options?: { screenTells: boolean }): Promise<ActionResult<{ url: string }>> {
  const result = await blockingCall(apiGet(path, query), { file_url: isText }, options);
  return result.success ? { success: true, url: result.data.file_url } : result;
}

/** The filters of a report. For the service, null and "" mean "no limit"; undefined fields are not sent. */
type Filters = {
  reqType: string;
  startDate?: Date;
  endDate?: Date;
  customerId?: number | '' | null;
  deliveryBoyId?: number | '' | null;
  salesGroupId?: number | '' | null;
  isMorning?: boolean;
  detail?: boolean;
  /** Filters that only this kind of report has. */
  other?: Record<string, unknown>;
};

/** Asks the service to prepare a report file; it appears on the downloads screen. */
export const reqDownloadFile = ({
  reqType,
  startDate,
  endDate,
  customerId,
  deliveryBoyId,
  salesGroupId,
  isMorning,
  ...rest
}: Filters): Promise<ActionResult> =>
  blockingCall(
    apiRequest('/api/v1/download_files/download_req', {
      start_date: startDate,
      end_date: endDate,
      db_id: deliveryBoyId,
      c_id: customerId,
      sales_group_id: salesGroupId,
      req_type: reqType,
      is_morning: isMorning,
      ...rest,
    }),
  );
