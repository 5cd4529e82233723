import { changeById, removeById } from '../rows';
import type { BuyType } from './buyTypes';

/** What the dairy buys from a seller. */
export type SellerProduct = {
  id: number;
  /** The dairy's own product. */
  milkman_product_id: number;
  product_name: string;
  buy_type: BuyType;
  fix_rate: number | null;
};

/** Somebody from whom the dairy buys. */
export type Seller = {
  id: number;
  /** What the buyer types to find the seller in the queue. */
  code: number;
  name: string;
  /** "0000000000" for none. */
  mobile_no: string;
  address: string;
  /** The others are offered nowhere for buying. */
  active: boolean;
  position: number;
  products: SellerProduct[];
  /** Above 0 the dairy owes it, below it is an advance. */
  due_adv_amount: number;
};

type SellersAction =
  | { type: 'GET_MC_SELLERS'; sellers: Seller[]; positions: number[] }
  | { type: 'UPDATE_SELLER_CUSTOMER'; sellerId: number; seller: Partial<Seller> }
  | { type: 'DELETE_SELLER_CUSTOMER'; sellerId: number };

const initial = { sellers: [] as Seller[], positions: [] as number[] };

/** What an answer leaves out stays, such as the list of products, without which no screen can be drawn. */
const changed = (seller: Seller, answer?: Partial<Seller>): Seller => ({
  ...seller,
  ...answer,
  products: answer?.products || seller.products,
});

export function sellers(state = initial, action: SellersAction): typeof initial {
  switch (action.type) {
    case 'GET_MC_SELLERS':
      return { sellers: action.sellers.map((seller) => ({ ...seller, products: seller.products || [] })), positions: action.positions };
    case 'UPDATE_SELLER_CUSTOMER':
      return { ...state, sellers: changeById(state.sellers, action.sellerId, (row) => changed(row, action.seller)) };
    case 'DELETE_SELLER_CUSTOMER':
      return { ...state, sellers: removeById(state.sellers, action.sellerId) };
    default:
      return state;
  }
}
