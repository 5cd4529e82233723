import { apiRequest } from './apiClient';
import { type ActionResult, blockingCall } from './serverCalls';

/** What the report is limited to: null says "no limit" to the service, a field left out is not sent. */
type Wanted = {
  reqType: string;
  startDate?: Date;
  endDate?: Date;
  customerId?: number | null;
  deliveryBoyId?: number | null;
  salesGroupId?: number | null;
  isMorning?: boolean;
  detail?: boolean;
  /** Filters that only this kind of report knows. */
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
}: Wanted): Promise<ActionResult> =>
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
