import { Worker } from 'node:worker_threads';
import type { Database } from '../database.ts';

/** The month of a large dairy takes some hundred megabytes to draw. */
const MOST_THREADS = 3;

let free = MOST_THREADS;
const waiting: (() => void)[] = [];

/** Waits for a thread to be free; what it gives sets the thread free again. */
async function takeThread() {
  if (free) free -= 1;
  else await new Promise<void>((go) => waiting.push(go));
  return () => {
    const next = waiting.shift();
    if (next) next();
    else free += 1;
  };
}

const runThread = (workerData: object) =>
  new Promise<never>((done, fail) => {
    const thread = new Worker('./service/papers/paperThread.ts', { workerData, execArgv: [] });
    // A service that ends waits for no file.
    thread.unref();
    thread.on('message', done as (made: unknown) => void);
    thread.on('error', fail);
  });

/** Makes a file, or a text to print, of what it finds in the database, and of plain data. */
type Draw = (db: Database, ...values: never[]) => unknown;
type Values<Drawing> = Drawing extends (db: Database, ...values: infer Rest) => unknown ? Rest : never;

/**
 * Has something of the feature's `papers.ts` read and drawn without holding up other callers, since a large dairy's month takes
 * minutes. Its thread ends with it, and gives back its memory.
 */
export const drawingOf =
  <Papers extends Record<keyof Papers, Draw>>(feature: string) =>
  async <Name extends keyof Papers>(
    db: Database,
    name: Name,
    ...values: Values<Papers[Name]>
  ): Promise<Awaited<ReturnType<Papers[Name]>>> => {
    const setFree = await takeThread();
    try {
      return await runThread({ feature, name, values, source: db.source });
    } finally {
      setFree();
    }
  };
