/** What the list of groups is limited to: one customer's or person's groups, and groups of so many at most. */
export type GroupFilter = { customerId?: number; dbId?: number; maxCustomers?: number; maxPersons?: number };
