import { existsSync } from 'node:fs';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { cors } from 'hono/cors';
import { account } from './account.ts';
import { auth } from './auth.ts';
import { bookings } from './bookings.ts';
import { bottles } from './bottles.ts';
import { bulkDeliveries } from './bulkDeliveries.ts';
import { type Context, routes } from './context.ts';
import { customerAssignments } from './customerAssignments.ts';
import { customerBottles } from './customerBottles.ts';
import { customerBulk } from './customerBulk.ts';
import { bookRecurringCharges, customerCharges } from './customerCharges.ts';
import { customerFiles } from './customerFiles.ts';
import { customerProfile } from './customerProfile.ts';
import { customerRates } from './customerRates.ts';
import { customers } from './customers.ts';
import { dashboard } from './dashboard.ts';
import { Database } from './database.ts';
import { deliveryEntry } from './deliveryEntry.ts';
import { deliveryList } from './deliveryList.ts';
import { deliveryPersons } from './deliveryPersons.ts';
import { downloads } from './downloads.ts';
import { dues } from './dues.ts';
import { estore } from './estore.ts';
import { type Fault, faultSwitch } from './faults.ts';
import { files } from './files.ts';
import { filters } from './filters.ts';
import { historyReports } from './historyReports.ts';
import { invoiceSettings } from './invoiceSettings.ts';
import { invoices } from './invoices.ts';
import { leaves } from './leaves.ts';
import { notifications } from './notifications.ts';
import { onlineOrders } from './onlineOrders.ts';
import { pages } from './pages.ts';
import { paymentReceipts } from './paymentReceipts.ts';
import { payments } from './payments.ts';
import { places } from './places.ts';
import { productCategories } from './productCategories.ts';
import { products } from './products.ts';
import { Refusal, refusalAnswer } from './refusal.ts';
import { sales } from './sales.ts';
import { salesDownloads } from './salesDownloads.ts';
import { salesGroups } from './salesGroups.ts';
import { salesRequirements } from './salesRequirements.ts';
import { schedules } from './schedules.ts';
import { keepDemoSignIns, seed } from './seed.ts';
import { sellers } from './sellers.ts';
import { needsSession } from './session.ts';
import { sms } from './sms.ts';

const features = [
  files,
  pages,
  places,
  auth,
  account,
  dashboard,
  notifications,
  sales,
  salesDownloads,
  salesRequirements,
  downloads,
  filters,
  onlineOrders,
  estore,
  sms,
  sellers,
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

/** The built app. An address without an ending is one of its screens, which finds its own way. */
export function webApp() {
  const app = routes();
  if (!existsSync('dist/web')) return app;
  return app.use(serveStatic({ root: 'dist/web' })).get('/:screen{[^.]*}', serveStatic({ path: 'dist/web/index.html' }));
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
    .use('/api/*', needsSession(context), bookRecurringCharges(context))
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
