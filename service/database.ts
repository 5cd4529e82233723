import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';
import { isMainThread, type Worker } from 'node:worker_threads';
import { schema } from './schema.ts';
import { queue, runTask, startThread } from './threads.ts';
import { dayOf } from './time.ts';

const toSqlValue = (value: unknown) => (typeof value === 'boolean' ? Number(value) : value) as SQLInputValue;
const definedEntries = (values: object) => Object.entries(values).filter(([, value]) => value !== undefined);

/**
 * Rejects before any other request is served: its changes would become part of the open transaction, and be lost if that is
 * rolled back.
 */
async function rejectOnNextTick(): Promise<never> {
  await new Promise<void>((done) => process.nextTick(done));
  throw new Error('A transaction must not wait for anything outside the database');
}

/**
 * SQLite with typed rows. Values are bound: one for each "?", or an object for names such as ":dairy". Table and column names
 * must come from the code, never from a request.
 */
export class Database {
  readonly #db: DatabaseSync;
  readonly #statements = new Map<string, StatementSync>();
  #lastTurn: Promise<unknown> = Promise.resolve();
  readonly #readers: Worker[] = [];
  readonly #queueRead = queue();

  /** Takes a file name, or the `source` of another database. */
  constructor(source: string | Uint8Array) {
    const isCopy = typeof source !== 'string';
    this.#db = new DatabaseSync(isCopy ? ':memory:' : source, { allowUnknownNamedParameters: true });
    if (isCopy) this.#db.deserialize(source);
    // Lets queries turn a stored date-time into the day in the dairies' time zone.
    this.#db.function('day_of', (moment) => moment && dayOf(String(moment)));
    this.#db.exec('PRAGMA journal_mode = WAL');
  }

  /** Lets another thread open the same data: the file name, or a copy of the content if it is only in memory. */
  get source(): string | Uint8Array {
    return this.#db.location() ?? this.#db.serialize();
  }

  /** False if the file is new or was only partly filled. */
  get isReady() {
    return this.get<{ user_version: number }>('PRAGMA user_version')?.user_version === 1;
  }

  /** Drops all tables, creates them again and fills them. */
  recreate(fill: () => void) {
    this.#db.exec('PRAGMA foreign_keys = OFF');
    for (const { type, name } of this.all<{ type: string; name: string }>(
      "SELECT type, name FROM sqlite_master WHERE type IN ('table', 'view')",
    ))
      this.#db.exec(`DROP ${type} "${name}"`);
    this.#db.exec(`${schema}; PRAGMA user_version = 0; PRAGMA foreign_keys = ON`);
    this.transaction(() => {
      fill();
      this.#db.exec('PRAGMA user_version = 1');
    });
  }

  #prepare(sql: string) {
    const statement = this.#statements.get(sql) ?? this.#db.prepare(sql);
    this.#statements.set(sql, statement);
    return statement;
  }

  all<Row>(sql: string, ...values: unknown[]): Row[] {
    return this.#prepare(sql).all(...values.map(toSqlValue)) as Row[];
  }

  /**
   * Like `all`, but in a worker thread, so that a slow query doesn't block other requests. It doesn't see uncommitted changes, so
   * never use it in a transaction.
   */
  async allInWorker<Row>(sql: string, ...values: unknown[]): Promise<Row[]> {
    const file = isMainThread && this.#db.location();
    if (!file) return this.all(sql, ...values);
    return this.#queueRead(async () => {
      const reader = this.#readers.pop() ?? startThread(file);
      const rows = await runTask(reader, { sql, values });
      // Keep the thread, since starting one takes longer than most queries.
      this.#readers.push(reader);
      return rows;
    });
  }

  get<Row>(sql: string, ...values: unknown[]): Row | undefined {
    return this.#prepare(sql).get(...values.map(toSqlValue)) as Row | undefined;
  }

  /** Returns rows as arrays, with the column names as headings, which are there even without rows. */
  table(sql: string, ...values: unknown[]) {
    return {
      headings: this.#prepare(sql)
        .columns()
        .map(({ name }) => name),
      rows: this.all<Record<string, string | number | null>>(sql, ...values).map((row) => Object.values(row)),
    };
  }

  /** Returns the number of changed rows. */
  run(sql: string, ...values: unknown[]): number {
    return Number(this.#prepare(sql).run(...values.map(toSqlValue)).changes);
  }

  /** Skips undefined values, so that the column defaults apply. Returns the new id. */
  insert(table: string, values: object): number {
    const entries = definedEntries(values);
    const sql = `INSERT INTO ${table} (${entries.map(([name]) => name)}) VALUES (${entries.map(() => '?')})`;
    return Number(this.#prepare(sql).run(...entries.map(([, value]) => toSqlValue(value))).lastInsertRowid);
  }

  /** Skips undefined values, so that their columns stay unchanged. */
  update(table: string, id: number, values: object) {
    const entries = definedEntries(values);
    if (entries.length === 0) return;
    const changes = entries.map(([name]) => `${name} = ?`);
    this.run(`UPDATE ${table} SET ${changes} WHERE id = ?`, ...entries.map(([, value]) => value), id);
  }

  /** Runs the work in a transaction, which may be part of another one. */
  transaction<Result>(work: () => Result): Result {
    this.#db.exec('SAVEPOINT work');
    try {
      const result = work();
      this.#db.exec('RELEASE work');
      return result;
    } catch (error) {
      this.#db.exec('ROLLBACK TO work; RELEASE work');
      throw error;
    }
  }

  /**
   * Like `transaction`, for async work. All requests share one connection, so one transaction runs after the other. The work must
   * not wait for anything outside, such as a file that is being drawn: it would fail at once.
   */
  asyncTransaction<Result>(work: () => Promise<Result>): Promise<Result> {
    const turn = this.#lastTurn.then(async () => {
      this.#db.exec('BEGIN');
      try {
        const result = await Promise.race([work(), rejectOnNextTick()]);
        this.#db.exec('COMMIT');
        return result;
      } catch (error) {
        this.#db.exec('ROLLBACK');
        throw error;
      }
    });
    this.#lastTurn = turn.catch(() => undefined);
    return turn;
  }

  /** False once the service has been closed. Background work may still be running then. */
  get isOpen() {
    return this.#db.isOpen;
  }

  close() {
    for (const reader of this.#readers) void reader.terminate();
    this.#db.close();
  }
}
