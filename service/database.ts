import { createHash } from 'node:crypto';
import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';
import { isMainThread, type Worker } from 'node:worker_threads';
import { schema } from './schema.ts';
import { ask, queue, startThread } from './threads.ts';
import { dayOf } from './time.ts';

const version = createHash('sha256').update(schema).digest().readUInt32BE() >>> 1;

const bound = (value: unknown) => (typeof value === 'boolean' ? Number(value) : value) as SQLInputValue;
const given = (values: object) => Object.entries(values).filter(([, value]) => value !== undefined);

/** Fails before any other call is served: what others entered would be undone together with the transaction. */
async function tooLong(): Promise<never> {
  await new Promise<void>((done) => process.nextTick(done));
  throw new Error('What a transaction waits for has to be done before it');
}

/**
 * SQLite with typed rows and bound values: one for each "?", or a record for names such as ":dairy". Table and column names
 * come from the code alone, never from a request.
 */
export class Database {
  readonly #db: DatabaseSync;
  readonly #statements = new Map<string, StatementSync>();
  #lastTurn: Promise<unknown> = Promise.resolve();
  readonly #readers: Worker[] = [];
  readonly #readInTurn = queue();

  /** Takes a file, or the `source` of another one. */
  constructor(source: string | Uint8Array) {
    const isCopy = typeof source !== 'string';
    this.#db = new DatabaseSync(isCopy ? ':memory:' : source, { allowUnknownNamedParameters: true });
    if (isCopy) this.#db.deserialize(source);
    // So that queries can tell the day of a stored moment.
    this.#db.function('day_of', (moment) => moment && dayOf(String(moment)));
    this.#db.exec('PRAGMA journal_mode = WAL');
  }

  /** What another thread opens to read the same: the file, or a copy where all is kept in memory. */
  get source(): string | Uint8Array {
    return this.#db.location() ?? this.#db.serialize();
  }

  /** False for a new file, one of an older build, whose tables would not fit, and one that was never filled to the end. */
  get isReady() {
    return this.get<{ user_version: number }>('PRAGMA user_version')?.user_version === version;
  }

  /** Drops whatever is there, lays the tables anew and fills them. */
  begin(fill: () => void) {
    this.#db.exec('PRAGMA foreign_keys = OFF');
    for (const { type, name } of this.all<{ type: string; name: string }>(
      "SELECT type, name FROM sqlite_master WHERE type IN ('table', 'view')",
    ))
      this.#db.exec(`DROP ${type} "${name}"`);
    this.#db.exec(`${schema}; PRAGMA user_version = 0; PRAGMA foreign_keys = ON`);
    this.transaction(() => {
      fill();
      this.#db.exec(`PRAGMA user_version = ${version}`);
    });
  }

  #prepare(sql: string) {
    const statement = this.#statements.get(sql) ?? this.#db.prepare(sql);
    this.#statements.set(sql, statement);
    return statement;
  }

  all<Row>(sql: string, ...values: unknown[]): Row[] {
    return this.#prepare(sql).all(...values.map(bound)) as Row[];
  }

  /**
   * The same on another thread: else everybody would wait while the accounts of thousands are added up. What has not been
   * committed is not seen there, so nothing in a transaction may ask this way.
   */
  async allApart<Row>(sql: string, ...values: unknown[]): Promise<Row[]> {
    const file = isMainThread && this.#db.location();
    if (!file) return this.all(sql, ...values);
    return this.#readInTurn(async () => {
      const reader = this.#readers.pop() ?? startThread(file);
      const rows = await ask(reader, { sql, values });
      // It stays, since a start takes longer than most questions.
      this.#readers.push(reader);
      return rows;
    });
  }

  get<Row>(sql: string, ...values: unknown[]): Row | undefined {
    return this.#prepare(sql).get(...values.map(bound)) as Row | undefined;
  }

  /** What a query finds, for a sheet: it has headings also when it finds nothing. */
  table(sql: string, ...values: unknown[]) {
    return {
      headings: this.#prepare(sql)
        .columns()
        .map(({ name }) => name),
      rows: this.all<Record<string, string | number | null>>(sql, ...values).map((row) => Object.values(row)),
    };
  }

  /** Answers how many rows changed. */
  run(sql: string, ...values: unknown[]): number {
    return Number(this.#prepare(sql).run(...values.map(bound)).changes);
  }

  /** Leaves out what is undefined, so that the table's defaults hold. Answers the new id. */
  insert(table: string, values: object): number {
    const entries = given(values);
    const sql = `INSERT INTO ${table} (${entries.map(([name]) => name)}) VALUES (${entries.map(() => '?')})`;
    return Number(this.#prepare(sql).run(...entries.map(([, value]) => bound(value))).lastInsertRowid);
  }

  /** Leaves what is undefined as it was. */
  update(table: string, id: number, values: object) {
    const entries = given(values);
    if (entries.length === 0) return;
    const changes = entries.map(([name]) => `${name} = ?`);
    this.run(`UPDATE ${table} SET ${changes} WHERE id = ?`, ...entries.map(([, value]) => value), id);
  }

  /** All of the work or none of it, also as a part of a greater one. */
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
   * The same for work in steps, one after the other, as all of them share this connection. So none may wait for anything
   * outside, such as a file that is being drawn: it fails at once.
   */
  inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const turn = this.#lastTurn.then(async () => {
      this.#db.exec('BEGIN');
      try {
        const result = await Promise.race([work(), tooLong()]);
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

  /** False once the service has ended, while some of its work still runs. */
  get isOpen() {
    return this.#db.isOpen;
  }

  close() {
    for (const reader of this.#readers) void reader.terminate();
    this.#db.close();
  }
}
