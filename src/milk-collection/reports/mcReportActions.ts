/*
 * Requests reports on milk purchases and turns the answers into list pages, files or text for a
 * printer. Apart from the single-page file, which takes only the two dates, each request gets its
 * query from the report filter through `queryOf`. Answers that hold data are checked against an
 * expected shape before their fields are read. Pages of the two lists go to the store, under an
 * action type that depends on the page number, while quantities, files and print texts go back to
 * the caller.
 */
import { apiGet, apiRequest } from '../../core/server/apiClient';
import { createFile } from '../../core/server/fileRequests';
import { loadPage, type StorePage } from '../../core/server/loadPage';
import { type ActionResult, blockingCall, callFor, isList, isRecord, isText } from '../../core/server/serverCalls';
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import type { PurchaseMetaResponse, SellerPurchaseSummary } from '../../core/slices/milkCollection/buyMilkReport';
import { dispatch } from '../../core/store';
import { PURCHASES } from '../mcBuyMilkActions';
import { queryOf, type SellerReportCriteria } from '../reportFilter';

const SUMMARY = `${PURCHASES}/milk_collection_summary_with_pagination`;
const PRINTS = '/api/v1/milk_collection/print_reports';

export type Summary = { milk_collections: SellerPurchaseSummary[]; meta: PurchaseMetaResponse };
/**
 * The predicate looks for a list and a record. What the rows and `meta` contain comes from the
 * declared type.
 */
const isSummary = (value: unknown): value is Summary => isRecord<Summary>(value) && isList(value.milk_collections) && isRecord(value.meta);

/** Loads a page of purchases by seller. With `isUpdate` instead of a page, it updates the row of one seller, such as after a payment. */
export async function buyMilkReport({
  page,
  isBGCall,
  isUpdate,
  ...filter
}: SellerReportCriteria & { page?: number; isBGCall?: boolean; isUpdate?: true }): Promise<StorePage> {
  // With a name of its own, the request for one row doesn't cancel one for the next page.
  const call = apiGet(SUMMARY, { ...queryOf(filter), page }, isUpdate && 'summary of one seller');
  // This answer has its list and `meta` inside `records`, whereas the detail report has them at
  // the top level.
  const result = await callFor(isBGCall)(call, { records: isSummary });
  if (!result.success) return result;
  const { milk_collections: milkCollections, meta } = result.data.records;
  // `isUpdate` has to be tested first: an update has no page, so it would otherwise count as a
  // further page. Page 1 gives GET and page 3 gives ADD.
  const type = isUpdate ? 'UPDATE_BUY_MILK_REPORT' : page === 1 ? 'GET_BUY_MILK_REPORT' : 'ADD_BUY_MILK_REPORT';
  // Nothing reaches the store until the caller runs `show`, so a page that the caller drops leaves
  // the store as it was.
  return { success: true, nextPage: meta.next_page, show: () => dispatch({ type, milkCollections, meta, sellerId: filter.sellerId }) };
}

const DETAILS = `${PURCHASES}/detail_report`;

/** Loads a page of single purchases. */
export function buyMilkDetailReport({ page, isBGCall, ...filter }: SellerReportCriteria & { page: number; isBGCall: boolean }) {
  const shape = { milk_collections: isList<MilkPurchase>, meta: isRecord<PurchaseMetaResponse> };
  return loadPage(
    callFor(isBGCall)(apiGet(DETAILS, { ...queryOf(filter), page }), shape),
    ({ milk_collections: milkCollections, meta }) => ({
      type: page === 1 ? 'GET_BUY_MILK_DETAIL_REPORT' : 'ADD_MORE_BUY_MILK_DETAIL_REPORT',
      milkCollections,
      meta,
    }),
  );
}

export type ProductQuantity = { id: number; product_name: string; product_quantity: number; unit: string };

/** Loads the bought quantity of each product. */
export async function quantityDetailAction(
  filter: SellerReportCriteria,
  isBGCall: boolean,
): Promise<ActionResult<{ data: ProductQuantity[] }>> {
  const call = apiGet(`${PURCHASES}/milk_collection_quantity_details`, queryOf(filter));
  const result = await callFor(isBGCall)(call, { quantity_details: isList<ProductQuantity> });
  // A failure is handed on unchanged, so the caller gets the same result as from the request
  // itself.
  return result.success ? { success: true, data: result.data.quantity_details } : result;
}

export const mcBuyMilkSummaryDownload = (filter: SellerReportCriteria) => createFile('/public/download_mc_summary', queryOf(filter));
/**
 * `format` is no part of the filter, so it is taken out before `queryOf` and added to the finished
 * query.
 */
export const mcBuyMilkDetailsDownload = ({ format, ...filter }: SellerReportCriteria & { format: 'pdf' | 'excel' }) =>
  createFile('/public/download_mc_details', { ...queryOf(filter), format });
/** A file with all sellers on one page. */
export const mcBuyMilkSinglePageDownload = ({ startDate, endDate }: SellerReportCriteria) =>
  createFile('/public/download_mc_single_page', { start_date: startDate, end_date: endDate });

type PrintResult = Promise<ActionResult<{ printData: string }>>;

/**
 * Both thermal prints end here. The text arrives as `print_data`, must pass `isText`, and is
 * handed on as `printData`.
 */
async function printOf(path: string, body: Record<string, unknown>): PrintResult {
  const result = await blockingCall(apiRequest(path, body), { print_data: isText });
  return result.success ? { success: true, printData: result.data.print_data } : result;
}

/** Unlike the file of the summary, the printout can't be limited to one kind of purchases. */
export function mcBuyMilkSummaryThermalPrint(filter: SellerReportCriteria): PrintResult {
  // The key needs another name here, because `filter` is already the parameter. The rest of the
  // query is sent as it is.
  const { filter: _, ...query } = queryOf(filter);
  return printOf(`${PRINTS}/summary_report`, query);
}
export const mcBuyMilkDetailThermalPrint = (filter: SellerReportCriteria) =>
  printOf(`${PRINTS}/detail_report_thermal_print`, queryOf(filter));
