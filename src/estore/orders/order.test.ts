/*
 * Checks the count and the summary text that the filter bars show for orders and for deliveries.
 */
import * as deliveries from '../deliveries/delivery';
import * as orders from './order';

/**
 * Months count from 0 in `Date`, so 0 is January.
 */
const startDate = new Date(2024, 0, 1);
const endDate = new Date(2024, 0, 31);

// A date range counts as one filter, with one date or both. The last case is 4: range, sorting,
// sequence and status.
test.each<[orders.OrderFilter, number, string]>([
  [{}, 0, ''],
  [{ endDate }, 1, '31 Jan, 2024'],
  [{ startDate, endDate }, 1, '01 Jan, 2024-31 Jan, 2024'],
  [
    { startDate, endDate, sortBy: 'delivery_date', sequenceBy: 'desc', deliveryStatus: 'confirmed' },
    4,
    '01 Jan, 2024-31 Jan, 2024, delivery_date, desc, confirmed',
  ],
])('the bar over the orders tells of %j', (filter, count, summary) => {
  expect([orders.filterCount(filter), orders.filterSummary(filter)]).toEqual([count, summary]);
});

// `deliveryBoyId` adds neither to the count nor to the summary. Unlike the orders, the deliveries
// show readable labels, such as Latest First for `desc`.
test.each<[deliveries.DeliveryFilter, number, string]>([
  [deliveries.readyToDeliver, 1, 'Ready to Delivery'],
  [{ ...deliveries.readyToDeliver, deliveryBoyId: 5 }, 1, 'Ready to Delivery'],
  [{ startDate, sequenceBy: 'desc', deliveryStatus: 'delivered' }, 3, '01 Jan, 2024, Latest First, Delivered'],
])('the bar over the deliveries tells of %j', (filter, count, summary) => {
  expect([deliveries.filterCount(filter), deliveries.filterSummary(filter)]).toEqual([count, summary]);
});
