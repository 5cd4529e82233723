import { reqDownloadFile } from '../../core/fileRequests';
import { downloadSnackbarMessage } from '../../core/Lib/files';
import { type SalesFilter, salesWishes } from './salesFilter';

/** Asks for what a report shows as a file, which the downloads screen will hold. */
export async function requestSalesFile(reqType: string, filter: SalesFilter) {
  const { customerId, salesGroupId, deliveryBoyId, productId, startDate, endDate, shift, showRecordDeliveryedByDB } = salesWishes(filter);
  const other = { milkman_product_id: productId, show_record_deliveryed_by_db: showRecordDeliveryedByDB, shift };
  const { success } = await reqDownloadFile({ reqType, startDate, endDate, customerId, salesGroupId, deliveryBoyId, other });
  if (success) downloadSnackbarMessage();
}
