/*
 * Pins down the month that the invoice list starts with, and the text and count that a filter
 * produces.
 */
import { countFilters, defaultPeriod, describeFilter, type InvoiceFilter } from './invoice';

// Months count from 0, so 11 is December. The rows sit on either side of the switch: late on 9
// January still gives December of the year before, and midnight on the 10th gives January.
test.each([
  [new Date(2027, 0, 9, 23), new Date(2026, 11, 1), new Date(2026, 11, 31)],
  [new Date(2027, 0, 10), new Date(2027, 0, 1), new Date(2027, 0, 31)],
])('the list opened at %s starts with the month that is being billed', (today, startDate, endDate) => {
  expect(defaultPeriod(today)).toEqual({ startDate, endDate });
});

const june = { startDate: new Date(2024, 5, 1), endDate: new Date(2024, 5, 30), maxDueAmount: 0 };

// Two dates count as one filter. In the fourth row, the end date, status and limit make 3.
test.each<[filter: InvoiceFilter, names: (string | undefined)[], summary: string, count: number]>([
  [june, [], '01 Jun, 2024-30 Jun, 2024', 1],
  [{ ...june, customerId: 5 }, ['Asha Rao', undefined], '01 Jun, 2024-30 Jun, 2024, Asha Rao', 2],
  // "All customers" shows in the summary, but doesn't count as a filter.
  [{ ...june, customerId: null }, ['All customers'], '01 Jun, 2024-30 Jun, 2024, All customers', 1],
  [{ endDate: june.endDate, maxDueAmount: 500, invoiceStatus: 'partial' }, [], '30 Jun, 2024, partial, Due <= 500', 3],
  [{ maxDueAmount: 0 }, [], '', 0],
])('summarises and counts filter %#', (filter, names, summary, count) => {
  expect([describeFilter(filter, ...names), countFilters(filter)]).toEqual([summary, count]);
});
