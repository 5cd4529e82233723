import { type DateRange, quickDateRange } from '../../components/form/quickDates';
import { dateHFormat } from '../../core/Lib/dates';

/** How detailed the file or printout of an invoice is. */
export const invoiceTypes = ['summary', 'detailed'] as const;
export type InvoiceType = (typeof invoiceTypes)[number];

export type InvoiceStatus = 'paid' | 'unpaid' | 'partial';

/** The filter of the invoice list. An id of null means that the user has chosen "all", and undefined that nothing is chosen yet. */
export type InvoiceFilter = DateRange & {
  customerId?: number | null;
  deliveryBoyId?: number | null;
  salesGroupId?: number | null;
  invoiceStatus?: InvoiceStatus;
  /** 0 means no limit. */
  maxDueAmount: number;
};

/** The month that is being billed: until the 9th, this is still the last one. */
export const defaultPeriod = (today: Date): DateRange => quickDateRange(today.getDate() < 10 ? 'lastMonth' : 'thisMonth', today);

export const countFilters = ({ startDate, endDate, customerId, deliveryBoyId, salesGroupId, invoiceStatus, maxDueAmount }: InvoiceFilter) =>
  [startDate ?? endDate, customerId, deliveryBoyId, salesGroupId, invoiceStatus, maxDueAmount].filter(Boolean).length;

/** The text in the search bar. The status and the limit are English in every language. */
export const describeFilter = ({ startDate, endDate, invoiceStatus, maxDueAmount }: InvoiceFilter, ...names: (string | undefined)[]) =>
  [
    [startDate, endDate].flatMap((date) => (date ? dateHFormat(date) : [])).join('-'),
    ...names,
    invoiceStatus,
    maxDueAmount > 0 && `Due <= ${maxDueAmount}`,
  ]
    .filter(Boolean)
    .join(', ');
