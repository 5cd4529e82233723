/** Filters the groups by customer, by delivery person, and by the maximum number of each. */
export type GroupFilter = {
  customerId?: number | null;
  customerName?: string;
  deliveryBoyId?: number | null;
  dbName?: string;
  maxCustomers?: number;
  maxPersons?: number;
};

/** Describes the filter for the search bar, and counts its conditions. A slider at 0 doesn't count. */
export function summaryOf({ customerId, customerName, deliveryBoyId, dbName, maxCustomers, maxPersons }: GroupFilter) {
  const texts = [
    customerName,
    dbName,
    maxCustomers && `customer in a sales group <= ${maxCustomers}`,
    maxPersons && `delivery boy in a sales group <= ${maxPersons}`,
  ];
  return { text: texts.filter(Boolean).join(', '), count: [deliveryBoyId, customerId, maxCustomers, maxPersons].filter(Boolean).length };
}
