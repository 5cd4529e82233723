import dayjs from 'dayjs';
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from './context.ts';
import type { Database } from './database.ts';
import { Refusal } from './refusal.ts';
import { randomToken } from './secrets.ts';

/** Detected by their first bytes, since the type sent by a client can't be trusted. */
const pictures = [
  { type: 'image/png', extension: 'png', begins: /^\x89PNG\r\n/ },
  { type: 'image/jpeg', extension: 'jpg', begins: /^\xff\xd8\xff/ },
  { type: 'image/webp', extension: 'webp', begins: /^RIFF.{4}WEBP/s },
  { type: 'image/gif', extension: 'gif', begins: /^GIF8/ },
];

/** Stores a file under a random name that can't be guessed, since files are served without a session. */
export function saveFile(db: Database, content: Uint8Array | string, type: string, extension: string, title = ''): string {
  const name = `${randomToken()}.${extension}`;
  db.insert('file', { name, title, type, content: typeof content === 'string' ? Buffer.from(content) : content });
  return name;
}

/** A generated file to read, print or send, such as a PDF or Excel report. */
export interface Paper {
  title: string;
  type: string;
  extension: string;
  content: Uint8Array<ArrayBuffer>;
}

export const savePaper = (db: Database, { content, type, extension, title }: Paper) => saveFile(db, content, type, extension, title);

/** Browsers display the file if they can, and save it under its title. Only `filename*` allows non-Latin letters. */
const disposition = (title: string, extension: string) =>
  `inline; filename*=UTF-8''${encodeURIComponent(`${title}.${extension}`.toWellFormed()).replace(/['()*]/g, (sign) => `%${sign.charCodeAt(0).toString(16)}`)}`;

/** Responds with a file without storing it. */
export const sendPaper = (c: Call<Env>, { content, type, extension, title }: Paper) =>
  c.body(content, 200, { 'Content-Type': type, 'Content-Disposition': disposition(title, extension) });

const MINUTES_KEPT = 60;

/** Stores a file that is opened at once and returns its URL, which soon expires, since the file shows somebody's accounts. */
export function paperUrl({ db, now }: Pick<Context, 'db' | 'now'>, c: Call<Env>, paper: Paper): string {
  db.run('DELETE FROM file WHERE expires_at < ?', now().toISOString());
  const name = savePaper(db, paper);
  db.run('UPDATE file SET expires_at = ? WHERE name = ?', dayjs(now()).add(MINUTES_KEPT, 'minute').toISOString(), name);
  return fileUrl(c, name);
}

/**
 * Stores a picture sent as "data:image/png;base64,…". Returns undefined for no picture (null, empty or missing), which keeps the
 * stored one.
 */
export function savePicture(db: Database, dataUrl: unknown): string | undefined {
  if (dataUrl === undefined || dataUrl === null || dataUrl === '') return undefined;
  const [, base64 = ''] = /^data:image\/[\w+.-]+;base64,([\w+/=\s]+)$/.exec(String(dataUrl)) ?? [];
  const content = Buffer.from(base64, 'base64');
  const kind = pictures.find(({ begins }) => begins.test(content.toString('latin1', 0, 12)));
  if (!kind) throw new Refusal('The picture must be a PNG, JPEG, WebP or GIF file');
  return saveFile(db, content, kind.type, kind.extension);
}

/** Returns the full URL of a stored file, since the app may run on another host. */
export const fileUrl = (c: Call<Env>, name: string | null) => (name ? new URL(`/files/${name}`, c.req.url).href : '');

export const files = ({ db, now }: Context) =>
  routes().get('/files/:name', (c) => {
    const file = db.get<{ title: string; type: string; content: Uint8Array<ArrayBuffer>; expires_at: string | null }>(
      'SELECT title, type, content, expires_at FROM file WHERE name = ?1 AND coalesce(expires_at, ?2) >= ?2',
      c.req.param('name'),
      now().toISOString(),
    );
    if (!file) return c.notFound();
    return c.body(file.content, 200, {
      'Content-Type': file.type,
      ...(file.title && { 'Content-Disposition': disposition(file.title, c.req.param('name').replace(/.*\./, '')) }),
      'Cache-Control': file.expires_at ? 'no-store' : 'max-age=31536000, immutable',
      'Content-Security-Policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox",
      'X-Content-Type-Options': 'nosniff',
    });
  });
