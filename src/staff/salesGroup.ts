/** Filters the groups by customer, by delivery person, and by the maximum number of each. */
export type GroupFilter = {
  customerId?: number | null;
  customerName?: string;
  deliveryBoyId?: number | null;
  dbName?: string;
  maxCustomers?: number;
  maxPersons?: number;
};

/** A slider at 0 doesn't count. */
export const countFilters = ({ customerId, deliveryBoyId, maxCustomers, maxPersons }: GroupFilter) =>
  [customerId, deliveryBoyId, maxCustomers, maxPersons].filter(Boolean).length;

/** The text in the search bar. */
export const describeFilter = ({ customerName, dbName, maxCustomers, maxPersons }: GroupFilter) =>
  [
    customerName,
    dbName,
    maxCustomers && `customer in a sales group <= ${maxCustomers}`,
    maxPersons && `delivery boy in a sales group <= ${maxPersons}`,
  ]
    .filter(Boolean)
    .join(', ');
