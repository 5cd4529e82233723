import { getInvoiceData } from '../billing/settings/invoiceSettingActions';
import { userAuth } from '../core/authActions';
import { dispatch, store } from '../core/store';
import { activeCustomiseDashboard, getBusinessAppBanners } from '../dashboard/dashboardActions';
import { getCustomersOrderToBeDeliveryActions } from '../deliveries/deliveryActions';
import { getEStoreLocationProducts } from '../estore/areas/areaActions';
import { getEstoreDeliveryCounts } from '../estore/deliveries/estoreDeliveryActions';
import { getSmsSetting } from '../messaging/smsActions';
import { sendCustomMessageToCustomers } from '../notifications/notificationActions';
import { getOrderHistory } from '../reports/reportActions';

// The service is free to leave out what there is none of, to send null for it, or an empty text.

const answerWith = (body: unknown) => {
  globalThis.fetch = (async () => ({ ok: true, status: 200, headers: new Map(), text: async () => JSON.stringify(body) })) as never;
};

const credit = { sms_setting: { remaining_sms: 5 } };
const areaOf = { locationId: 1 } as Parameters<typeof getEStoreLocationProducts>[0];

test.each([
  ['banners', getBusinessAppBanners, 'banners', {}, { banners: [] }],
  ['recipients', getSmsSetting, 'selected_customers', credit, { recipientIds: [], setting: { remaining_sms: 5 } }],
  ['products of an area', () => getEStoreLocationProducts(areaOf), 'delivery_location_product_ids', {}, { rows: [] }],
  ['waiting orders', getEstoreDeliveryCounts, 'delivery_pending_count', {}, { pending: 0 }],
  [
    'lines of who gets nothing',
    () => getCustomersOrderToBeDeliveryActions({ orderDate: new Date(), shift: 'm', deliveryBoyId: null, salesGroupId: null }),
    'has_empty_return_product',
    { delivery_list: [{ id: 1, customer_products: null }] },
    {},
  ],
  ['a next page', () => getOrderHistory({ page: 1 }), 'meta', { orders: [] }, {}],
  ['an invoice format', getInvoiceData, 'detail_invoice_format', { show_name: true }, {}],
  [
    'steps that were done',
    () => userAuth({ mobileNo: '9000000001', password: 'milk' }),
    'data',
    { data: { role: 'milkman', setup_step_progress: null, permissions: null } },
    {},
  ],
])('without %s an answer counts all the same', async (_, load, field, rest, result) => {
  for (const none of [{}, { [field]: null }, { [field]: '' }]) {
    answerWith({ ...none, ...rest });
    expect(await load()).toMatchObject({ success: true, ...result });
  }
});

test('a customer of the round without lines has none', () => {
  const [row] = store.getState().customersAndOrder.customersAndOrder;
  expect(row).toMatchObject({ customer_products: [], ordered_products: [] });
});

test('an invoice without a format has the usual one', async () => {
  answerWith({ show_name: true, detail_invoice_format: '' });
  await getInvoiceData();
  expect(store.getState().invoiceSetting.invoiceSetting.detailInvoiceFormat).toBe('pc2');
});

test.each([
  ['a dashboard of one’s own', activeCustomiseDashboard],
  ['a message', () => sendCustomMessageToCustomers({ message: 'Hello', customerIds: [1] })],
  ['settings', getInvoiceData],
])('only an answer that says so makes it done: %s', async (_, call) => {
  dispatch({ type: 'RESET_ERROR_ON_PAGE' });
  answerWith({});
  expect((await call()).success).toBe(false);
  expect(store.getState().errorState.error).toBe(true);
});
