import { once } from 'node:events';
import { Worker } from 'node:worker_threads';

/**
 * More threads would slow down the service itself and use too much memory: drawing a month of a large dairy takes several hundred
 * megabytes.
 */
const MOST_AT_ONCE = 3;

/** Work for a thread: a database query, or a function from a feature's `papers.ts`. */
export type Task = { values: unknown[] } & ({ sql: string } | { feature: string; name: string });

/** Takes the `source` of a database. */
export function startThread(source: string | Uint8Array) {
  const thread = new Worker('./service/thread.ts', { workerData: source, execArgv: [] });
  // An unfinished task must not keep the service from exiting.
  thread.unref();
  return thread;
}

export async function runTask(thread: Worker, task: Task) {
  thread.postMessage(task);
  const [result] = await once(thread, 'message');
  return result;
}

/** Returns a function that runs at most `limit` tasks at the same time and queues the rest. */
export function queue(limit = MOST_AT_ONCE) {
  let free = limit;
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
