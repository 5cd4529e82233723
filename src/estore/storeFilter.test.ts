/*
 * Checks the texts of `barTexts` for orders and deliveries with one table of filters.
 */
import { barTexts, deliveryButtons, orderButtons, type StoreFilter } from './storeFilter';

/**
 * Months count from 0, so this is 1 January.
 */
const startDate = new Date(2024, 0, 1);
const endDate = new Date(2024, 0, 31);
const month = '01 Jan, 2024-31 Jan, 2024';

// In the third row, `deliveryBoyId` adds no text, and `confirmed` becomes its button name for
// deliveries only.
test.each<[StoreFilter, string[], string[]]>([
  [{}, [], []],
  [{ endDate }, ['31 Jan, 2024'], ['31 Jan, 2024']],
  [{ deliveryStatus: 'confirmed', deliveryBoyId: 5 }, ['confirmed'], ['Ready to Delivery']],
  [
    { startDate, endDate, sequenceBy: 'desc', deliveryStatus: 'delivered' },
    [month, 'desc', 'delivered'],
    [month, 'Latest First', 'Delivered'],
  ],
])('describes the filter %j for orders and for deliveries', (filter, orders, deliveries) => {
  expect([barTexts(filter, orderButtons), barTexts(filter, deliveryButtons, true)]).toEqual([orders, deliveries]);
});
