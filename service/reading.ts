import { once } from 'node:events';
import { Worker } from 'node:worker_threads';

/** More would take the processor from the service itself. */
const MOST_THREADS = 3;

/** Threads that look things up in a database file, each of them one at a time. They stay, since a start takes longer than most questions. */
export class Readers {
  readonly #file: string;
  readonly #threads: Worker[] = [];
  readonly #free: Worker[] = [];
  readonly #waiting: ((thread: Worker) => void)[] = [];

  constructor(file: string) {
    this.#file = file;
  }

  #start() {
    const thread = new Worker('./service/readingThread.ts', { workerData: this.#file, execArgv: [] });
    // A service that ends waits for no answer.
    thread.unref();
    // One that broke down makes room for another.
    thread.once('error', () => this.#threads.splice(this.#threads.indexOf(thread), 1));
    this.#threads.push(thread);
    return thread;
  }

  async all<Row>(sql: string, values: unknown[]): Promise<Row[]> {
    const free = this.#free.pop() ?? (this.#threads.length < MOST_THREADS ? this.#start() : undefined);
    const thread = free ?? (await new Promise<Worker>((go) => this.#waiting.push(go)));
    thread.postMessage({ sql, values });
    const [{ rows, error }] = await once(thread, 'message');
    const next = this.#waiting.shift();
    if (next) next(thread);
    else this.#free.push(thread);
    if (error) throw error;
    return rows;
  }

  close() {
    for (const thread of this.#threads) void thread.terminate();
  }
}
