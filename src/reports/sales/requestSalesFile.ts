import { downloadSnackbarMessage } from '../../core/Lib/files';
import { reqDownloadFile } from '../../core/server/fileRequests';
import { type SalesFilter, salesCriteria } from './salesFilter';

/** Requests a report as a file. The user finds it on the downloads screen. */
export async function requestSalesFile(reqType: string, filter: SalesFilter) {
  // Filters that are not set are sent too.
  const { customerId = '', salesGroupId = null, deliveryBoyId = null, productId = '', ...rest } = salesCriteria(filter);
  const { startDate, endDate, shift, showRecordDeliveryedByDB } = rest;
  const other = { milkman_product_id: productId, show_record_deliveryed_by_db: showRecordDeliveryedByDB, shift };
  const { success } = await reqDownloadFile({ reqType, startDate, endDate, customerId, salesGroupId, deliveryBoyId, other });
  if (success) downloadSnackbarMessage();
}
