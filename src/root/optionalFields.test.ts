/*
 * Runs real actions against the real store, with `fetch` replaced by a fixed answer, to check
 * which gaps in a response they accept and which they reject. The tests share the store and the
 * replaced `fetch`, so their order matters: one of them reads what an earlier one left behind.
 */
import { getInvoiceData } from '../billing/settings/invoiceSettingActions';
import { userAuth } from '../core/authActions';
import { dispatch, store } from '../core/store';
import { activeCustomiseDashboard, getBusinessAppBanners } from '../dashboard/dashboardActions';
import { getCustomersOrderToBeDeliveryActions } from '../deliveries/deliveryActions';
import { getEStoreLocationProducts } from '../estore/areas/areaActions';
import { getEstoreDeliveryCounts } from '../estore/deliveries/estoreDeliveryActions';
import { getSmsSetting } from '../messaging/smsActions';
import { getMcRates } from '../milk-collection/mcRateActions';
import { sendCustomMessageToCustomers } from '../notifications/notificationActions';
import { getOrderHistory } from '../reports/reportActions';

// For a field without a value, the service may send nothing, null or an empty string.

const answerWith = (body: unknown) => {
  // Stays in place until the next call, and gives every request the same body, whatever its
  // address.
  globalThis.fetch = (async () => ({ ok: true, status: 200, headers: new Map(), text: async () => JSON.stringify(body) })) as never;
};

/**
 * The recipients' row tests another field, so this part of the answer has to be present.
 */
const credit = { sms_setting: { remaining_sms: 5 } };
const areaOf = { locationId: 1 } as Parameters<typeof getEStoreLocationProducts>[0];

// The columns are the name in the test's title, the action, the field to leave empty, the rest of
// the answer, and what the result has to contain.
test.each([
  ['banners', getBusinessAppBanners, 'banners', {}, { rows: [] }],
  ['recipients', getSmsSetting, 'selected_customers', credit, { recipientIds: [], setting: { remaining_sms: 5 } }],
  ['products of an area', () => getEStoreLocationProducts(areaOf), 'delivery_location_product_ids', {}, { rows: [] }],
  ['a rate chart', () => getMcRates(), 'bm_fat_snf_rates', { cm_fat_snf_rates: [] }, {}],
  ['waiting orders', getEstoreDeliveryCounts, 'delivery_pending_count', {}, { pending: 0 }],
  [
    'products of a customer',
    () => getCustomersOrderToBeDeliveryActions({ orderDate: new Date(), shift: 'm', deliveryBoyId: null, salesGroupId: null }),
    'has_empty_return_product',
    { delivery_list: [{ id: 1, customer_products: null }] },
    {},
  ],
  ['a next page', () => getOrderHistory({ page: 1 }), 'meta', { orders: [] }, {}],
  ['an invoice format', getInvoiceData, 'detail_invoice_format', { show_name: true }, {}],
  [
    'finished setup steps',
    () => userAuth({ mobileNo: '9000000001', password: 'milk' }),
    'data',
    { data: { role: 'milkman', setup_step_progress: null, permissions: null } },
    {},
  ],
])('a response without %s is accepted', async (_, load, field, rest, result) => {
  // For banners, the answers are `{}`, `{ banners: null }` and `{ banners: '' }`, and each has to
  // give an empty list of rows.
  for (const none of [{}, { [field]: null }, { [field]: '' }]) {
    // `rest` comes last and wins if both have the field, as in the row for setup steps, where the
    // null values are inside `data`.
    answerWith({ ...none, ...rest });
    // `toMatchObject` ignores additional fields, so a row that expects `{}` only asks for success.
    expect(await load()).toMatchObject({ success: true, ...result });
  }
});

test('a customer without products on the round gets empty lists', () => {
  // Reads the customer that the products row of the table above has loaded, with null for
  // `customer_products` and no `ordered_products`. This test can't run alone.
  const [row] = store.getState().customersAndOrder.customersAndOrder;
  expect(row).toMatchObject({ customer_products: [], ordered_products: [] });
});

test('invoices have the default format if none is set', async () => {
  answerWith({ show_name: true, detail_invoice_format: '' });
  await getInvoiceData();
  // Checked in the store, since that is where the action puts the format it fell back to.
  expect(store.getState().invoiceSetting.invoiceSetting.detailInvoiceFormat).toBe('pc2');
});

test.each([
  ['a customised dashboard', activeCustomiseDashboard],
  ['a message', () => sendCustomMessageToCustomers({ message: 'Hello', customerIds: [1] })],
  ['settings', getInvoiceData],
])('fails if the response does not confirm it: %s', async (_, call) => {
  // Clears an error left by an earlier call, which would otherwise satisfy the last check by
  // itself.
  dispatch({ type: 'RESET_ERROR_ON_PAGE' });
  answerWith({});
  // The failure has to reach both the caller, as the result, and the user, through the error
  // state.
  expect((await call()).success).toBe(false);
  expect(store.getState().errorState.error).toBe(true);
});
