/*
 * Keeps the active customers, the deleted ones and the positions that can be chosen as one piece
 * of state. A full load replaces the customers and positions together, and later actions patch
 * single rows by id, so that a change needs no new load. The active and deleted lists are
 * independent: no action moves a row from one to the other.
 */
import { subtractAmount } from '../Lib/numbers';
import { changeById, removeById } from './rows';

export type Customer = {
  id: number;
  name: string;
  mobile_no: string;
  address: string;
  position: number;
  avatar_url: string;
  /** The amount that the customer owes; below 0, it is an advance. */
  due: number;
  /** Whether the customer uses the customer app. */
  joined: boolean;
  token: string;
};

export type DeletedCustomer = Pick<Customer, 'id' | 'name' | 'mobile_no' | 'address' | 'avatar_url' | 'due'> & {
  deleted_at_with_time: string;
};

type CustomersAction =
  | { type: 'GET_CUSTOMERS'; customers: Customer[]; positions: number[] }
  /** Updates or adds some customers. */
  | { type: 'REFRESH_CUSTOMERS'; customers: Customer[] }
  | { type: 'ADD_CUSTOMER'; customer: Customer }
  | { type: 'ADD_BULK_CUSTOMER'; customer: Customer[] }
  | { type: 'UPDATE_CUSTOMER'; customer: Customer }
  | { type: 'UPDATE_CUSTOMER_PRICE'; customerId: number; amount: number }
  | { type: 'REGENERATE_TOKEN'; customerId: number; token: string }
  | { type: 'DELETE_CUSTOMER'; id: number }
  | { type: 'GET_DEL_CUSTOMERS'; delCustomers: DeletedCustomer[] }
  | { type: 'RESTORE_CUSTOMER'; id: number };

const initial = {
  customers: [] as Customer[],
  delCustomers: [] as DeletedCustomer[],
  positions: [] as number[],
  /** How many customers this phone has added since the sign-in. */
  madeHere: 0,
};

/** Adds customers, and their positions to those that can be chosen. */
const withNew = (state: typeof initial, added: Customer[]) => ({
  ...state,
  customers: [...state.customers, ...added],
  madeHere: state.madeHere + added.length,
  positions: [...new Set([...state.positions, ...added.map(({ position }) => position)])],
});

export function customers(state = initial, action: CustomersAction): typeof initial {
  switch (action.type) {
    case 'GET_CUSTOMERS':
      return { ...state, customers: action.customers, positions: action.positions };
    // Fresh rows take the place of held ones with the same id, and unknown ids go to the end. With
    // 1 and 2 held and 2 and 3 arriving, the result is 1, the new 2, then 3. Positions and
    // `madeHere` stay as they are.
    case 'REFRESH_CUSTOMERS': {
      const fresh = new Map(action.customers.map((row) => [row.id, row]));
      const held = state.customers.map((row) => fresh.get(row.id) ?? row);
      const known = new Set(held.map(({ id }) => id));
      return { ...state, customers: [...held, ...action.customers.filter(({ id }) => !known.has(id))] };
    }
    case 'ADD_CUSTOMER':
      return withNew(state, [action.customer]);
    // Here `customer` is a list, despite its singular name, and `madeHere` grows by its length.
    case 'ADD_BULK_CUSTOMER':
      return withNew(state, action.customer);
    case 'UPDATE_CUSTOMER':
      return { ...state, customers: changeById(state.customers, action.customer.id, () => action.customer) };
    // The amount is a payment, not a price: a due of 50 less a payment of 80 gives -30, an
    // advance.
    case 'UPDATE_CUSTOMER_PRICE': {
      const pay = (row: Customer) => ({ ...row, due: subtractAmount(row.due, action.amount) });
      return { ...state, customers: changeById(state.customers, action.customerId, pay) };
    }
    // With the new token the customer counts as not joined until a later row says otherwise.
    case 'REGENERATE_TOKEN': {
      const leave = (row: Customer) => ({ ...row, joined: false, token: action.token });
      return { ...state, customers: changeById(state.customers, action.customerId, leave) };
    }
    case 'DELETE_CUSTOMER':
      return { ...state, customers: removeById(state.customers, action.id) };
    case 'GET_DEL_CUSTOMERS':
      return { ...state, delCustomers: action.delCustomers };
    // This only takes the row off the deleted list. The active list gets the customer through
    // another action, such as a refresh.
    case 'RESTORE_CUSTOMER':
      return { ...state, delCustomers: removeById(state.delCustomers, action.id) };
    default:
      return state;
  }
}
