import dayjs from 'dayjs';
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from './context.ts';
import type { Database } from './database.ts';
import { Refusal } from './refusal.ts';
import { unguessable } from './secrets.ts';

/** Known by how they begin: a sender can call anything a picture. */
const pictures = [
  { type: 'image/png', ending: 'png', begins: /^\x89PNG\r\n/ },
  { type: 'image/jpeg', ending: 'jpg', begins: /^\xff\xd8\xff/ },
  { type: 'image/webp', ending: 'webp', begins: /^RIFF.{4}WEBP/s },
  { type: 'image/gif', ending: 'gif', begins: /^GIF8/ },
];

/** Keeps a file under a name that nobody can guess, since it is fetched without a session. */
export function saveFile(db: Database, content: Uint8Array | string, type: string, ending: string, title = ''): string {
  const name = `${unguessable()}.${ending}`;
  db.insert('file', { name, title, type, content: typeof content === 'string' ? Buffer.from(content) : content });
  return name;
}

/** A file to read, print or send. */
export interface Paper {
  title: string;
  type: string;
  ending: string;
  content: Uint8Array<ArrayBuffer>;
}

export const savePaper = (db: Database, { content, type, ending, title }: Paper) => saveFile(db, content, type, ending, title);

/** Browsers show what they can, and save it under its title. Only this form takes letters that aren't Latin. */
const disposition = (title: string, ending: string) =>
  `inline; filename*=UTF-8''${encodeURIComponent(`${title}.${ending}`.toWellFormed()).replace(/['()*]/g, (sign) => `%${sign.charCodeAt(0).toString(16)}`)}`;

/** Answers with a paper that isn't kept. */
export const sendPaper = (c: Call<Env>, { content, type, ending, title }: Paper) =>
  c.body(content, 200, { 'Content-Type': type, 'Content-Disposition': disposition(title, ending) });

const MINUTES_KEPT = 60;

/** Where a paper that is opened at once can be fetched. It tells of somebody's accounts, so the address soon leads nowhere. */
export function paperAddress({ db, now }: Pick<Context, 'db' | 'now'>, c: Call<Env>, paper: Paper): string {
  db.run('DELETE FROM file WHERE expires_at < ?', now().toISOString());
  const name = savePaper(db, paper);
  db.run('UPDATE file SET expires_at = ? WHERE name = ?', dayjs(now()).add(MINUTES_KEPT, 'minute').toISOString(), name);
  return fileAddress(c, name);
}

/** Takes "data:image/png;base64,…"; no picture (null, empty, absent) gives undefined: keep the stored one. */
export function savePicture(db: Database, dataAddress: unknown): string | undefined {
  if (dataAddress === undefined || dataAddress === null || dataAddress === '') return undefined;
  const [, base64 = ''] = /^data:image\/[\w+.-]+;base64,([\w+/=\s]+)$/.exec(String(dataAddress)) ?? [];
  const content = Buffer.from(base64, 'base64');
  const kind = pictures.find(({ begins }) => begins.test(content.toString('latin1', 0, 12)));
  if (!kind) throw new Refusal('The picture must be a PNG, JPEG, WebP or GIF file');
  return saveFile(db, content, kind.type, kind.ending);
}

/** The address under which the app, perhaps on another host's page, can load a stored file. */
export const fileAddress = (c: Call<Env>, name: string | null) => (name ? new URL(`/files/${name}`, c.req.url).href : '');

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
