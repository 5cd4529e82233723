import type { HttpBindings } from '@hono/node-server';
import dayjs from 'dayjs';
import { Hono } from 'hono';
import type { Database } from './database.ts';
import type { RefusalForm } from './refusal.ts';

export interface User {
  id: number;
  dairy_id: number;
  role: 'milkman' | 'delivery_boy';
  name: string;
  mobile_no: string;
  permissions: string[];
}

/** What every feature of the service works with. */
export interface Context {
  db: Database;
  now: () => Date;
  /** A text to somebody's phone. */
  send: (mobileNo: string, text: string) => void;
}

export interface Env {
  Bindings: HttpBindings;
  Variables: { user: User; refusalForm: RefusalForm };
}

/** A feature's calls, each under its full path. */
export const routes = () => new Hono<Env>();

export const isOwner = (user: User) => user.role === 'milkman';

/** The calendar day of a moment. The app sends local midnight as a UTC date-time; the zone is this process's own (TZ). */
export const dayOf = (moment: Date | string) => dayjs(moment).format('YYYY-MM-DD');
