import { existsSync } from 'node:fs';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Context as Call } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { cors } from 'hono/cors';
import { type Context, routes } from './context.ts';
import { bookRecurringCharges } from './customers/customerCharges.ts';
import { Database } from './database.ts';
import { type Fault, faultSwitch } from './faults.ts';
import { features } from './features.ts';
import { idempotency } from './idempotency.ts';
import { Refusal, refusalResponse } from './refusal.ts';
import { keepDemoSignIns, seed } from './seed.ts';
import { needsSession } from './session.ts';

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
  /** Called for every outgoing code and notification. */
  onMessage?: (message: Message) => void;
}

/** Files with a hash in their name never change, so browsers may keep them. The page that refers to them is always checked again. */
const setCacheControl = (path: string, c: Call) =>
  c.header('Cache-Control', /[-.][0-9a-f]{32}\./.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache');

/** Serves the built app. Any other path without a file extension leads to its start too. */
export function webApp() {
  const app = routes();
  if (!existsSync('dist/web')) return app;
  return app
    .use(serveStatic({ root: 'dist/web', precompressed: true, onFound: setCacheControl }))
    .get('/:screen{[^.]*}', serveStatic({ path: 'dist/web/index.html', precompressed: true, onFound: setCacheControl }));
}

/** Pictures and sheets are sent inside the request body, so they can exceed its limit. */
function tooLarge(): never {
  throw new Refusal('The request is larger than 10 MB');
}

export type Service = ReturnType<typeof createService>;

/** Creates the local service, which replaces the remote one in demos and tests. */
export function createService({
  file = ':memory:',
  customers = 40,
  demoPassword = 'dairy-demo',
  pageSize = 20,
  // The app polls every 10 seconds, so its first poll still finds the report pending.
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
    db.recreate(() => seed(db, { customers, demoPassword, now: now() }));
    outbox.length = 0;
    faults.clear();
  }
  if (db.isReady) keepDemoSignIns(db, demoPassword);
  else reset();

  const app = routes()
    .use(cors({ origin: '*', exposeHeaders: ['access-token', 'client', 'uid'] }))
    .use(faultSwitch(faults))
    .use(bodyLimit({ maxSize: 10e6, onError: tooLarge }))
    .use('/api/*', needsSession(context), bookRecurringCharges(context), idempotency(context))
    .use('/public/*', needsSession(context));
  for (const feature of features) app.route('/', feature(context));
  app.all('/api/*', (c) => c.json({ errors: [`There is no ${c.req.method} ${c.req.path}`] }, 404));
  app.route('/', webApp());

  app.onError((error, c) => {
    if (error instanceof Refusal) return refusalResponse(error, c.get('refusalForm'));
    console.error(c.req.method, c.req.path, error);
    return c.json({ errors: ['The service failed'] }, 500);
  });

  return {
    fetch: app.fetch,
    request: app.request,
    db,
    /** Codes and notifications that would have gone out, the newest last. SMS to customers are in the table `sms`. */
    outbox,
    /** Deletes everything and creates the demo dairies again. */
    reset,
    /** Makes all requests to a path, such as '/api/v1/customers', fail. Without a fault they work again. */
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
