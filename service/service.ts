import { existsSync } from 'node:fs';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Context as Call } from 'hono';
import { cors } from 'hono/cors';
import { account } from './account/account.ts';
import { banners } from './account/banners.ts';
import { customerAppSettings } from './account/customerAppSettings.ts';
import { helpDesk } from './account/helpDesk.ts';
import { referrals } from './account/referrals.ts';
import { answersOnce } from './answers.ts';
import { auth } from './auth/auth.ts';
import { invoiceSettings } from './billing/invoiceSettings.ts';
import { invoices } from './billing/invoices.ts';
import { paymentReceipts } from './billing/paymentReceipts.ts';
import { payments } from './billing/payments.ts';
import { type Context, routes } from './context.ts';
import { customerAssignments } from './customers/customerAssignments.ts';
import { customerBottles } from './customers/customerBottles.ts';
import { customerBulk } from './customers/customerBulk.ts';
import { bookRecurringCharges, customerCharges } from './customers/customerCharges.ts';
import { customerFiles } from './customers/customerFiles.ts';
import { customerProfile } from './customers/customerProfile.ts';
import { customerRates } from './customers/customerRates.ts';
import { customers } from './customers/customers.ts';
import { dashboard } from './dashboard/dashboard.ts';
import { Database } from './database.ts';
import { bottles } from './deliveries/bottles.ts';
import { bulkDeliveries } from './deliveries/bulkDeliveries.ts';
import { deliveryEntry } from './deliveries/deliveryEntry.ts';
import { deliveryList } from './deliveries/deliveryList.ts';
import { estoreAreas } from './estore/areas.ts';
import { estoreBuyers } from './estore/buyers.ts';
import { estoreDashboard } from './estore/dashboard.ts';
import { estoreDeliveries } from './estore/deliveries.ts';
import { estoreOrders } from './estore/orders.ts';
import { estoreRequests } from './estore/requests.ts';
import { estoreSettings } from './estore/settings.ts';
import { expenseCategories } from './expenses/expenseCategories.ts';
import { expenses } from './expenses/expenses.ts';
import { type Fault, faultSwitch } from './faults.ts';
import { files } from './files.ts';
import { sms } from './messaging/sms.ts';
import { analysis } from './milk-collection/analysis.ts';
import { attendance } from './milk-collection/attendance.ts';
import { purchaseDownloads } from './milk-collection/purchaseDownloads.ts';
import { purchaseReports } from './milk-collection/purchaseReports.ts';
import { purchases } from './milk-collection/purchases.ts';
import { rates } from './milk-collection/rates.ts';
import { sellerPayments } from './milk-collection/sellerPayments.ts';
import { sellers } from './milk-collection/sellers.ts';
import { notifications } from './notifications/notifications.ts';
import { onlineOrders } from './onlineOrders.ts';
import { pages } from './pages.ts';
import { places } from './places.ts';
import { productCategories } from './products/productCategories.ts';
import { products } from './products/products.ts';
import { Refusal, refusalAnswer } from './refusal.ts';
import { downloads } from './reports/downloads.ts';
import { dues } from './reports/dues.ts';
import { filters } from './reports/filters.ts';
import { historyReports } from './reports/historyReports.ts';
import { sales } from './reports/sales.ts';
import { salesDownloads } from './reports/salesDownloads.ts';
import { salesRequirements } from './reports/salesRequirements.ts';
import { bookings } from './schedules/bookings.ts';
import { leaves } from './schedules/leaves.ts';
import { schedules } from './schedules/schedules.ts';
import { keepDemoSignIns, seed } from './seed.ts';
import { needsSession } from './session.ts';
import { deliveryPersons } from './staff/deliveryPersons.ts';
import { salesGroups } from './staff/salesGroups.ts';

const features = [
  files,
  pages,
  places,
  auth,
  account,
  customerAppSettings,
  referrals,
  helpDesk,
  banners,
  dashboard,
  notifications,
  sales,
  salesDownloads,
  salesRequirements,
  downloads,
  filters,
  onlineOrders,
  estoreOrders,
  estoreDeliveries,
  estoreSettings,
  estoreDashboard,
  estoreAreas,
  estoreRequests,
  estoreBuyers,
  sms,
  sellers,
  rates,
  analysis,
  attendance,
  purchases,
  purchaseReports,
  purchaseDownloads,
  sellerPayments,
  products,
  productCategories,
  deliveryPersons,
  salesGroups,
  // Before the calls for one customer, whose path would take its own.
  deliveryList,
  deliveryEntry,
  bulkDeliveries,
  customers,
  customerBulk,
  customerProfile,
  customerAssignments,
  customerCharges,
  customerRates,
  customerBottles,
  bottles,
  customerFiles,
  schedules,
  leaves,
  bookings,
  historyReports,
  dues,
  payments,
  paymentReceipts,
  invoices,
  invoiceSettings,
  expenses,
  expenseCategories,
];

interface Message {
  mobileNo: string;
  text: string;
}

interface Options {
  file?: string;
  /** Customers of each demo dairy. */
  customers?: number;
  demoPassword?: string;
  pageSize?: number;
  preparation?: number;
  now?: () => Date;
  /** Is told of every outgoing code and message. */
  onMessage?: (message: Message) => void;
}

/** A file with a hash in its name never changes; the page that names them has to be asked for each time. */
const keepInBrowser = (path: string, c: Call) =>
  c.header('Cache-Control', /[-.][0-9a-f]{32}\./.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache');

/** The built app. An address without an ending is one of its screens, which finds its own way. */
export function webApp() {
  const app = routes();
  if (!existsSync('dist/web')) return app;
  return app
    .use(serveStatic({ root: 'dist/web', precompressed: true, onFound: keepInBrowser }))
    .get('/:screen{[^.]*}', serveStatic({ path: 'dist/web/index.html', precompressed: true, onFound: keepInBrowser }));
}

export type Service = ReturnType<typeof createService>;

/** Stands for the remote service in demos and tests. */
export function createService({
  file = ':memory:',
  customers = 40,
  demoPassword = 'dairy-demo',
  pageSize = 20,
  // The app asks again after 10 seconds.
  preparation = 12_000,
  now = () => new Date(),
  onMessage,
}: Options = {}) {
  const db = new Database(file);
  const outbox: Message[] = [];
  const faults = new Map<string, Fault>();
  const context: Context = {
    db,
    now,
    pageSize,
    preparation,
    send(mobileNo, text) {
      outbox.push({ mobileNo, text });
      onMessage?.({ mobileNo, text });
    },
  };

  function reset() {
    db.clear();
    db.transaction(() => seed(db, { customers, demoPassword, now: now() }));
    outbox.length = 0;
    faults.clear();
  }
  if (db.isReady) keepDemoSignIns(db, demoPassword);
  else reset();

  const app = routes()
    .use(cors({ origin: '*', exposeHeaders: ['access-token', 'client', 'uid'] }))
    .use(faultSwitch(faults))
    .use('/api/*', needsSession(context), bookRecurringCharges(context), answersOnce(context))
    .use('/public/*', needsSession(context));
  for (const feature of features) app.route('/', feature(context));
  app.all('/api/*', (c) => c.json({ errors: [`This service does not know ${c.req.method} ${c.req.path}`] }, 404));
  app.route('/', webApp());

  app.onError((error, c) => {
    if (error instanceof Refusal) return refusalAnswer(error, c.get('refusalForm'));
    console.error(c.req.method, c.req.path, error);
    return c.json({ errors: ['The service failed'] }, 500);
  });

  return {
    fetch: app.fetch,
    request: app.request,
    db,
    /** Codes and messages that would have gone out, the newest last. */
    outbox,
    /** Begins anew with the demo dairies. */
    reset,
    /** Makes every call of a path, such as '/api/v1/customers', fail; without a fault it works again. */
    fail(path: string, fault?: Fault) {
      if (fault) faults.set(path, fault);
      else faults.delete(path);
    },
    close: () => db.close(),
  };
}

/** Port 0 takes any free port. */
export function listen(app: Pick<Service, 'fetch'>, port = 0, hostname = '127.0.0.1'): Promise<{ url: string; close: () => void }> {
  return new Promise((ready, fail) => {
    const server = serve({ fetch: app.fetch, hostname, port }, (address) =>
      ready({
        url: `http://${hostname}:${address.port}`,
        close() {
          server.close();
          if ('closeAllConnections' in server) server.closeAllConnections();
        },
      }),
    );
    server.on('error', fail);
  });
}
