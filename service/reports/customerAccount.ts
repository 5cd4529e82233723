interface SoldProduct {
  product_name: string;
  price: number;
  total_quantity: number;
  unit: string;
  total_product_price: number;
}

/** What a customer got and paid in some days, and what he owes at their end. */
export interface CustomerAccount {
  customer_id: number;
  name: string;
  mobile_no: string;
  due: number;
  delivery_charge: number;
  paid_bw_dates: number;
  products: SoldProduct[];
}

/** The parts of what is due, in the order in which they are told. What was paid stands below 0, and so does an advance from before. */
export function partsOfDue({
  due,
  delivery_charge,
  paid_bw_dates,
  products,
}: CustomerAccount): [past: number, sales: number, charges: number, paid: number] {
  const sales = products.reduce((sum, { total_product_price }) => sum + total_product_price, 0);
  const parts = [due - sales - delivery_charge + paid_bw_dates, sales, delivery_charge, -paid_bw_dates];
  return parts.map((part) => Number(part.toFixed(2)) + 0) as [number, number, number, number];
}
