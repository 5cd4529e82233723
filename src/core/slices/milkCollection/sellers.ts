import { changeById, removeById } from '../rows';

/** Somebody from whom the dairy buys. */
export type Seller = {
  id: number;
  name: string;
  mobile_no: string;
  active: boolean;
  /** Above 0 the dairy owes it, below it is an advance. */
  due_adv_amount: number;
};

type SellersAction =
  | { type: 'GET_MC_SELLERS'; sellers: Seller[]; positions: number[] }
  | { type: 'UPDATE_SELLER_CUSTOMER'; sellerId: number; seller: Partial<Seller> }
  | { type: 'DELETE_SELLER_CUSTOMER'; sellerId: number };

const initial = { sellers: [] as Seller[], positions: [] as number[] };

export function sellers(state = initial, action: SellersAction): typeof initial {
  switch (action.type) {
    case 'GET_MC_SELLERS':
      return { sellers: action.sellers, positions: action.positions };
    case 'UPDATE_SELLER_CUSTOMER':
      return { ...state, sellers: changeById(state.sellers, action.sellerId, (row) => ({ ...row, ...action.seller })) };
    case 'DELETE_SELLER_CUSTOMER':
      return { ...state, sellers: removeById(state.sellers, action.sellerId) };
    default:
      return state;
  }
}
