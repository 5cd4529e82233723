import type { OneTimeOrder } from '../../core/slices/estore/estoreOneTimeOrder';

type OrderLine = {
  id: number;
  product_name: string;
  quantity: number;
  unit: string;
  /** The price per unit. */
  price: number;
  total_amount: number;
  /** Empty without a picture. */
  product_pic: string;
};

/** An order with all its details. The service calculates every amount. */
export type WholeOrder = OneTimeOrder & {
  customer_mobile_no: string;
  payment_mode: string;
  /** Whether the order was paid, online or at the door. */
  is_paid: boolean;
  paid_amount: number;
  total_amount: number;
  sub_total_amount: number;
  promo_discount: number;
  delivery_charge: number;
  /** The amount that is still to be paid. */
  final_amount_to_pay: number;
  created_at: string;
  delivery_instruction: string;
  delivery_boy: { name: string } | null;
  order_products: OrderLine[];
};

/** A delivery person to choose for an order. `belongs_to_location`: they deliver in the area of the order. */
export type PersonForOrder = { id: number; name: string; belongs_to_location: boolean };

/** A status change of an order. */
export type StatusChange = {
  id: number;
  status: string;
  created_at: string;
  /** Whether this step has been taken. */
  active: boolean;
  /** Empty if the service made the change itself. */
  changed_by_user: string | null;
  message: string;
};
