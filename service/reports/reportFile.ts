import type { Context as Call } from 'hono';
import type { Env } from '../context.ts';
import type { Database } from '../database.ts';
import type { Paper } from '../files.ts';
import type { Body } from '../input.ts';
import { notAllowed } from '../refusal.ts';
import { may } from '../session.ts';

/** A request to prepare a report file. */
export interface FileRequest {
  db: Database;
  c: Call<Env>;
  body: Body;
  /** The filters that only this kind of file has. */
  other: Body;
  today: string;
}

export interface ReportFile {
  /** Shown with the file in the list of downloads. */
  filter: { from: string; to: string; customer: number | null };
  /** Shown there instead of the customer's name: the other filters, or the subject of a file that isn't about customers. */
  about?: string;
  write: () => Promise<Paper>;
}

/** The report files of a feature, by the names in the app's requests. Each function checks the request before the file is drawn. */
export type ReportFiles = Record<string, (request: FileRequest) => ReportFile>;

export function checkRight({ c }: FileRequest, right: string) {
  if (!may(c.var.user, right)) throw notAllowed();
}
