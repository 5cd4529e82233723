import { downloadSnackbarMessage } from '../../core/Lib/files';
import { reqDownloadFile } from '../../core/server/fileRequests';
import { type SalesFilter, salesCriteria } from './salesFilter';

/** Requests a report as a file. The user finds it on the downloads screen. */
export async function requestSalesFile(reqType: string, filter: SalesFilter) {
  const { customerId, salesGroupId, deliveryBoyId, productId, startDate, endDate, shift, showRecordDeliveryedByDB } = salesCriteria(filter);
  const other = { milkman_product_id: productId, show_record_deliveryed_by_db: showRecordDeliveryedByDB, shift };
  const { success } = await reqDownloadFile({ reqType, startDate, endDate, customerId, salesGroupId, deliveryBoyId, other });
  if (success) downloadSnackbarMessage();
}
