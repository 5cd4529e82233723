import { roundNumber } from '../core/Lib/numbers';
import type { DeliveryListRow } from '../core/slices/customersAndOrder';
import type { PricedProduct } from '../customers/rates/rate';

/** A product to deliver. Typed numbers stay strings. With an empty quantity, the product is not delivered. */
export type OrderLine = {
  milkman_product_id: number;
  price: number | string;
  quantity: number | string;
  totalPrice: number | string;
};

/** One product in `ManualEntryModal`. */
export type DeliveryEntryLine = OrderLine & { product_name: string; unit: string };

const readNumber = (typed: number | string) => Number.parseFloat(String(typed)) || 0;

export const lineTotal = (quantity: number | string, price: number | string) =>
  roundNumber(readNumber(quantity) * readNumber(price)).toFixed(2);

/** Returns a line for each product with the delivered quantity, or before that the scheduled one. Scheduled products come first. */
export function entryLines(
  { customer_products, ordered_products }: Pick<DeliveryListRow, 'customer_products' | 'ordered_products'>,
  products: PricedProduct[],
): DeliveryEntryLine[] {
  const place = (id: number) => {
    const index = customer_products.findIndex(({ milkman_product_id }) => milkman_product_id === id);
    return index < 0 ? customer_products.length : index;
  };
  const lines = products.map(({ id, product_name, unit, price }): DeliveryEntryLine => {
    const line = { milkman_product_id: id, product_name, unit };
    const delivered = ordered_products.find(({ milkman_product_id }) => milkman_product_id === id);
    if (delivered) return { ...line, quantity: String(delivered.quantity), price: delivered.price, totalPrice: delivered.total };
    const scheduled = customer_products.find(({ milkman_product_id }) => milkman_product_id === id);
    if (!scheduled || ordered_products.length > 0) return { ...line, quantity: '', price: scheduled?.price ?? price, totalPrice: '' };
    const { quantity } = scheduled;
    return { ...line, quantity: String(quantity), price: scheduled.price, totalPrice: lineTotal(quantity, scheduled.price) };
  });
  return lines.sort((one, other) => place(one.milkman_product_id) - place(other.milkman_product_id));
}

/** Parses a quantity while it is typed. Bottles are whole numbers, and an unfinished number such as "5." stays as it is. */
export function readQuantity(typed: string, unit: string): string | number {
  const text = typed.startsWith('.') ? `0${typed}` : typed;
  if (unit !== 'bottle' && /^\d*\.?\d*$/.test(text)) return text;
  const number = unit === 'bottle' ? Number.parseInt(text, 10) : Number.parseFloat(text);
  return Number.isNaN(number) ? '' : number;
}

export const hasQuantity = ({ quantity }: OrderLine) => String(quantity) !== '';

export const Mapping = {
  /** Returns the body of a delivery request. A product without a quantity becomes null. 0 counts as a quantity. */
  orders: (lines: OrderLine[]) => ({
    buyer_customer_order: {
      buyer_customer_order_products_attributes: lines.map((line) =>
        hasQuantity(line)
          ? { milkman_product_id: line.milkman_product_id, price: line.price, quantity: line.quantity, total: line.totalPrice }
          : null,
      ),
    },
  }),
};
