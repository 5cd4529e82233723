/** What the list of groups is limited to: the groups of one customer or person, and groups of so many at most. */
export type GroupFilter = {
  customerId?: number | null;
  customerName?: string;
  deliveryBoyId?: number | null;
  dbName?: string;
  maxCustomers?: number;
  maxPersons?: number;
};

/** What the bar over the list says of the filter, and how many limits it sets. A slider at 0 sets none. */
export function summaryOf({ customerId, customerName, deliveryBoyId, dbName, maxCustomers, maxPersons }: GroupFilter) {
  const texts = [
    customerName,
    dbName,
    maxCustomers && `customer in a sales group <= ${maxCustomers}`,
    maxPersons && `delivery boy in a sales group <= ${maxPersons}`,
  ];
  return { text: texts.filter(Boolean).join(', '), count: [deliveryBoyId, customerId, maxCustomers, maxPersons].filter(Boolean).length };
}
