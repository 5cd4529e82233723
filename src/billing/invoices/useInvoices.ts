import { isKnown, useList } from '../../components/list/useList';
import { useReturn } from '../../components/useReturn';
import { useUpdate } from '../../components/useUpdate';
import { useAppSelector } from '../../core/store';
import type { InvoiceFilter } from './invoice';
import { getInvoicesAction } from './invoiceActions';

/** Loads the invoices that match the filter into the store, and keeps them up to date. */
export function useInvoices(filter: InvoiceFilter) {
  const { invoices, filter: loadedFilter } = useAppSelector((state) => state.v2Invoices);
  const list = useList((page) => getInvoicesAction({ page, filter }), {
    wanted: filter,
    goesBack: true,
    isLoaded: invoices.length > 0,
    keepsRows: true,
    staleAfter: 'losses',
  });
  // After changes, the rows update in place: an invoice that has just been paid stays, even if the filter no longer matches it.
  useUpdate(() => getInvoicesAction({ page: 1, filter, refreshInvoices: true }));
  // Another invoice list, opened from a report, may have put other invoices into the store.
  useReturn(() => isKnown(list) && loadedFilter !== filter && list.reload());
  return { invoices, list };
}
