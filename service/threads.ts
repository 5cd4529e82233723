import { once } from 'node:events';
import { Worker } from 'node:worker_threads';

/** More would take the processor from the service itself, and memory: the month of a large dairy takes some hundred megabytes to draw. */
const MOST_AT_ONCE = 3;

/** What a thread answers: rows of the database, or what a feature's `papers.ts` makes of them. */
export type Question = { values: unknown[] } & ({ sql: string } | { feature: string; name: string });

/** Takes the `source` of a database. */
export function startThread(source: string | Uint8Array) {
  const thread = new Worker('./service/thread.ts', { workerData: source, execArgv: [] });
  // A service that ends waits for no answer.
  thread.unref();
  return thread;
}

export async function ask(thread: Worker, question: Question) {
  thread.postMessage(question);
  const [answer] = await once(thread, 'message');
  return answer;
}

/** A queue from which a few are served at once. */
export function queue(places = MOST_AT_ONCE) {
  let free = places;
  const waiting: (() => void)[] = [];
  return async <Result>(work: () => Promise<Result>) => {
    if (free) free -= 1;
    else await new Promise<void>((go) => waiting.push(go));
    try {
      return await work();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else free += 1;
    }
  };
}
