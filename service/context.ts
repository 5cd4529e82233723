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

/** Passed to every feature of the service. */
export interface Context {
  db: Database;
  now: () => Date;
  /** Rows on a page of a long list. */
  pageSize: number;
  /** How long a requested report stays "pending", in milliseconds. */
  preparation: number;
  /** Sends a text message to a phone. */
  send: (mobileNo: string, text: string) => void;
}

export interface Env {
  Bindings: HttpBindings;
  Variables: { user: User; refusalForm: RefusalForm };
}

/** Creates the router of a feature. Its routes contain the full path. */
export const routes = () => new Hono<Env>();

export const isOwner = (user: User) => user.role === 'milkman';
