import type { Context as Call } from 'hono';
import type { Env } from '../context.ts';
import type { Database } from '../database.ts';
import type { Paper } from '../files.ts';
import type { Body } from '../input.ts';
import { notAllowed } from '../refusal.ts';
import { may } from '../session.ts';

/** What the app sends to have a file prepared. */
export interface FileRequest {
  db: Database;
  c: Call<Env>;
  body: Body;
  /** The choices that only this kind of file has. */
  other: Body;
  today: string;
}

export interface ReportFile {
  /** Stands beside it in the list of downloads. */
  filter: { from: string; to: string; customer: number | null };
  /** Stands there instead of the customer: what else the file is limited to, or that it is about no customers. */
  about?: string;
  write: () => Promise<Paper>;
}

/** A feature's files by the names under which the app asks for them. Each checks its request before anything is drawn. */
export type ReportFiles = Record<string, (request: FileRequest) => ReportFile>;

export function checkRight({ c }: FileRequest, right: string) {
  if (!may(c.var.user, right)) throw notAllowed();
}
