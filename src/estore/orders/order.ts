import type { OneTimeOrder } from '../../core/slices/estore/estoreOneTimeOrder';

type OrderLine = {
  id: number;
  product_name: string;
  quantity: number;
  unit: string;
  /** Of one unit. */
  price: number;
  total_amount: number;
  /** Empty without a picture. */
  product_pic: string;
};

/** An order with all there is to know of it. The service works out every amount. */
export type WholeOrder = OneTimeOrder & {
  customer_mobile_no: string;
  payment_mode: string;
  /** Online, or at the door. */
  is_paid: boolean;
  paid_amount: number;
  total_amount: number;
  sub_total_amount: number;
  promo_discount: number;
  delivery_charge: number;
  /** What is still to be collected. */
  final_amount_to_pay: number;
  created_at: string;
  delivery_instruction: string;
  delivery_boy: { name: string } | null;
  order_products: OrderLine[];
};

/** A person among whom the owner chooses for an order: those of its delivery area, and the others. */
export type PersonForOrder = { id: number; name: string; belongs_to_location: boolean };

/** What happened to an order, and who did it. */
export type StatusChange = {
  id: number;
  status: string;
  created_at: string;
  /** The step has been taken. */
  active: boolean;
  changed_by_user: string;
  message: string;
};
