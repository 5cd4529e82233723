/*
 * Checks the count and the description of the same filter together, one table row per filter.
 */
import { countFilters, describeFilter, type SalesFilter, salesFilterFor } from './salesFilter';

const month = '01 Jan, 2027-31 Jan, 2027';
/**
 * Each row overrides the initial filter. In the last one, the dates count 1 and the five choices
 * 5, which makes 6. Its text has a fixed order, whatever the order of the keys.
 */
const cases: [chosen: Partial<SalesFilter>, count: number, text: string][] = [
  [{}, 1, month],
  // Opened for a customer whose name has not loaded yet.
  [{ customer: { id: 5, name: '' } }, 2, month],
  [{ customer: { id: null, name: 'All customers' }, person: { id: null, name: 'None' } }, 1, `${month}, All customers`],
  [{ shift: 'evening', showRecordDeliveryedByDB: true }, 2, `${month}, evening`],
  [
    {
      product: { id: 1, name: 'Curd' },
      group: { id: 2, name: 'Shops' },
      person: { id: 3, name: 'Suresh' },
      customer: { id: 4, name: 'Meena' },
      shift: 'morning',
    },
    6,
    `${month}, Meena, Suresh, Shops, Curd, morning`,
  ],
];

test.each(cases)('counts and describes the filter %j', (chosen, count, text) => {
  // Months count from 0, so this is January.
  const dates = { startDate: new Date(2027, 0, 1), endDate: new Date(2027, 0, 31) };
  const filter = { ...salesFilterFor(dates), ...chosen };
  expect([countFilters(filter), describeFilter(filter)]).toEqual([count, text]);
});
