import { subtractAmount } from '../Lib/numbers';
import { changeById, removeById } from './rows';

/** A product that is planned for a customer. `is_order_changed`: a booking has changed the scheduled quantity. */
export type ScheduledLine = {
  milkman_product_id: number;
  product_name: string;
  quantity: number;
  unit: string;
  /** The rate that this customer pays. */
  price: number;
  is_order_changed?: boolean;
};

/** A delivered product. All lines of a delivery have the same `order_id`, which identifies it for corrections. */
export type DeliveredLine = ScheduledLine & { order_id: number; total: number };

/** One customer on the delivery list; the id is the customer's. */
export type DeliveryListRow = {
  id: number;
  name: string;
  mobile_no: string;
  address: string;
  latitude: number | null;
  longitude: number | null;
  avatar_url: string;
  /** The amount that the customer owes; below 0, it is an advance. */
  total_due: number;
  min_balance: number | null;
  min_balance_reached: boolean;
  warning_min_balance_reached: boolean;
  scheduled: boolean;
  order_placed: boolean;
  is_on_holiday: boolean;
  delivered_qty_changed: boolean;
  customer_products: ScheduledLine[];
  ordered_products: DeliveredLine[];
  /** Selected for a delivery to several customers. The app sets this; the service doesn't send it. */
  isChecked?: boolean;
};

type CustomersAndOrderAction =
  | {
      type: 'GET_CUSTOMERS_AND_ORDER';
      customersAndOrder: DeliveryListRow[];
      hasEmptyReturnProduct: boolean;
      allowDeliveryMinBalExhausted: boolean;
    }
  | {
      type: 'PLACED_CUSTOMER_ORDER' | 'ADD_MORE_CUSTOMER_ORDER_PRODUCTS';
      customerId: number;
      orderedItems: DeliveredLine[];
      totalDue: number | string;
    }
  | { type: 'UNDO_PLACED_CUSTOMER_ORDER'; customerId: number; totalDue: number }
  | { type: 'UPDATE_DUE_CUSTOMERS_AND_ORDER'; customerId: number; amount: number }
  | { type: 'ADD_CUSTOMER_LEAVE'; customerId: number }
  | { type: 'ADD_BULK_CUSTOMER_LEAVE'; customerIds: number[] }
  | { type: 'RESET_CUSTOMER_HOLIDAY_FROM_DELIVERY'; customerId: number }
  | { type: 'DELETE_CUSTOMER_AND_ORDER'; id: number }
  | { type: 'HANDLE_CHECKBOX_SELECTION'; customerId: number }
  | { type: 'HANDLE_SELECT_ALL_FOR_DELIVERY'; customerIds: number[]; isCheckedSelectAll: boolean };

const initial = {
  customersAndOrder: [] as DeliveryListRow[],
  /** The dairy has products whose empty containers are returned. */
  hasEmptyReturnProduct: false,
  /** Customers whose minimum balance is used up may still be delivered to. */
  allowDeliveryMinBalExhausted: false,
};

/** The service may leave out empty lists of products. */
const withLines = (row: DeliveryListRow): DeliveryListRow => ({
  ...row,
  customer_products: row.customer_products || [],
  ordered_products: row.ordered_products || [],
});

/** The open delivery list of one date and shift. */
export function customersAndOrder(state = initial, action: CustomersAndOrderAction): typeof initial {
  const rows = state.customersAndOrder;
  const withRows = (customersAndOrder: DeliveryListRow[]) => ({ ...state, customersAndOrder });
  const changeRow = (id: number, change: (row: DeliveryListRow) => Partial<DeliveryListRow>) =>
    withRows(changeById(rows, id, (row) => ({ ...row, ...change(row) })));

  switch (action.type) {
    case 'GET_CUSTOMERS_AND_ORDER': {
      const { hasEmptyReturnProduct, allowDeliveryMinBalExhausted } = action;
      return { customersAndOrder: action.customersAndOrder.map(withLines), hasEmptyReturnProduct, allowDeliveryMinBalExhausted };
    }
    case 'PLACED_CUSTOMER_ORDER':
    case 'ADD_MORE_CUSTOMER_ORDER_PRODUCTS':
      return changeRow(action.customerId, () => ({
        total_due: Number(action.totalDue),
        order_placed: true,
        ordered_products: action.orderedItems,
        isChecked: false,
      }));
    case 'UNDO_PLACED_CUSTOMER_ORDER':
      return changeRow(action.customerId, () => ({
        total_due: action.totalDue,
        order_placed: false,
        ordered_products: [],
        delivered_qty_changed: false,
        isChecked: false,
      }));
    case 'UPDATE_DUE_CUSTOMERS_AND_ORDER':
      return changeRow(action.customerId, (row) => ({ total_due: subtractAmount(row.total_due, action.amount) }));
    case 'ADD_CUSTOMER_LEAVE':
      return changeRow(action.customerId, () => ({ is_on_holiday: true, isChecked: false }));
    case 'ADD_BULK_CUSTOMER_LEAVE': {
      const away = new Set(action.customerIds);
      return withRows(rows.map((row) => (away.has(row.id) ? { ...row, is_on_holiday: true, isChecked: false } : row)));
    }
    case 'RESET_CUSTOMER_HOLIDAY_FROM_DELIVERY':
      return changeRow(action.customerId, () => ({ is_on_holiday: false, isChecked: false }));
    case 'DELETE_CUSTOMER_AND_ORDER':
      return withRows(removeById(rows, action.id));
    case 'HANDLE_CHECKBOX_SELECTION':
      return changeRow(action.customerId, (row) => ({ isChecked: !row.isChecked }));
    case 'HANDLE_SELECT_ALL_FOR_DELIVERY': {
      const chosen = new Set(action.isCheckedSelectAll ? action.customerIds : []);
      // Unchanged rows stay the same objects, so that they don't render again.
      return withRows(rows.map((row) => (!!row.isChecked === chosen.has(row.id) ? row : { ...row, isChecked: chosen.has(row.id) })));
    }
    default:
      return state;
  }
}
