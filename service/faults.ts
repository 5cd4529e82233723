import { setTimeout as wait } from 'node:timers/promises';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { createMiddleware } from 'hono/factory';
import type { Env } from './context.ts';

/** A fault that a test can cause: it holds a request until the fault is removed, responds with a status, or drops the connection. */
export interface Fault {
  held?: boolean;
  status?: number;
  body?: object;
  breakOff?: boolean;
}

export const faultSwitch = (faults: Map<string, Fault>) =>
  createMiddleware<Env>(async (c, next) => {
    while (faults.get(c.req.path)?.held) await wait(10);
    const fault = c.req.method === 'OPTIONS' ? undefined : faults.get(c.req.path);
    if (fault?.breakOff) {
      c.env.incoming.socket.destroy();
      return RESPONSE_ALREADY_SENT;
    }
    if (fault?.status) return Response.json(fault.body ?? {}, { status: fault.status });
    await next();
  });
