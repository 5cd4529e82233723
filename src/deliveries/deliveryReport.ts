/*
 * Builds one report row for each product name from the customers' planned products and the
 * delivered sums. A map first collects the planned quantities, then takes in the delivered names,
 * and its insertion order becomes the order of the rows.
 */
import { sumOf } from '../core/Lib/numbers';
import type { DeliveryListRow } from '../core/slices/customersAndOrder';
import type { DeliveredSum } from '../reports/reportActions';
import { isToBeDelivered } from './deliveryRow';

export type DeliveryReportRow = {
  name: string;
  unit: string;
  /** To be delivered. */
  qty: number;
  deliveredQty: number;
  /** Negative if more was delivered than planned. */
  remainingQty: number;
  soldProductPrice: number;
};

/** Compares planned and delivered quantities by product. Products with the same name are added together. */
export function reportRows(customers: DeliveryListRow[], sums: DeliveredSum[]): DeliveryReportRow[] {
  const planned = new Map<string, { unit: string; qty: number }>();
  const add = (name: string, unit: string, quantity: number) => {
    const held = planned.get(name);
    // The first unit seen for a name stays. Rounding at each step keeps 0.1 + 0.2 at 0.3 instead
    // of 0.30000000000000004.
    planned.set(name, { unit: held?.unit ?? unit, qty: addQuantity(held?.qty ?? 0, quantity) });
  };
  for (const customer of customers)
    if (customer.order_placed || isToBeDelivered(customer))
      for (const { product_name, unit, quantity } of customer.customer_products) add(product_name, unit, quantity);
  // Adding 0 changes no planned quantity, but gives a product that was delivered without a plan
  // its row.
  for (const { product_name, unit } of sums) add(product_name, unit, 0);

  return [...planned].map(([name, { unit, qty }]) => {
    const ofName = sums.filter(({ product_name }) => product_name === name);
    // `total_quantity` may be text such as "1.0", which `addQuantity` converts before it adds.
    const deliveredQty = ofName.reduce((sum, { total_quantity }) => addQuantity(sum, total_quantity), 0);
    const soldProductPrice = sumOf(ofName, ({ total_product_price }) => total_product_price);
    return { name, unit, qty, deliveredQty, remainingQty: addQuantity(qty, -deliveredQty), soldProductPrice };
  });
}

/** Quantities have three decimals at most. */
const addQuantity = (held: number, quantity: number | string) => Number((held + Number(quantity || 0)).toFixed(3));
