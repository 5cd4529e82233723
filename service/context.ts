import type { HttpBindings } from '@hono/node-server';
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
  /** Rows on a page of a long list. */
  pageSize: number;
  /** Milliseconds for which a list that was asked for is being prepared. */
  preparation: number;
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
