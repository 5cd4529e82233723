import { type DateRange, quickDateRange } from '../../components/form/quickDates';
import { dateHFormat } from '../../core/Lib/dates';

/** How much an invoice tells on paper. */
export const invoiceTypes = ['summary', 'detailed'] as const;
export type InvoiceType = (typeof invoiceTypes)[number];

export type InvoiceStatus = 'paid' | 'unpaid' | 'partial';

/** What the list of invoices is limited to. Of a person or group, null stands for a choice of all, undefined for none yet. */
export type InvoiceFilter = DateRange & {
  customerId?: number | null;
  deliveryBoyId?: number | null;
  salesGroupId?: number | null;
  invoiceStatus?: InvoiceStatus;
  /** 0 is no limit. */
  maxDueAmount: number;
};

/** Until the 9th the last month is still being billed. */
export const defaultPeriod = (today: Date): DateRange => quickDateRange(today.getDate() < 10 ? 'lastMonth' : 'thisMonth', today);

export const filterCount = ({ startDate, endDate, customerId, deliveryBoyId, salesGroupId, invoiceStatus, maxDueAmount }: InvoiceFilter) =>
  [startDate ?? endDate, customerId, deliveryBoyId, salesGroupId, invoiceStatus, maxDueAmount].filter(Boolean).length;

/** What the bar over the list says; status and limit stand in English in every language. */
export const filterSummary = ({ startDate, endDate, invoiceStatus, maxDueAmount }: InvoiceFilter, ...names: (string | undefined)[]) =>
  [
    [startDate, endDate].flatMap((date) => (date ? dateHFormat(date) : [])).join('-'),
    ...names,
    invoiceStatus,
    maxDueAmount > 0 && `Due <= ${maxDueAmount}`,
  ]
    .filter(Boolean)
    .join(', ');
