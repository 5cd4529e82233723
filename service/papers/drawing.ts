import type { Database } from '../database.ts';
import { queue, runTask, startThread } from '../threads.ts';

/** A function in a `papers.ts`. It creates a file or a text to print, from the database and from plain data. */
type Draw = (db: Database, ...values: never[]) => unknown;
type Values<Drawing> = Drawing extends (db: Database, ...values: infer Rest) => unknown ? Rest : never;

/** Separate from the queue for queries, or screens would wait for minutes. */
const enqueue = queue();

/** Returns a function that runs the functions of a feature's `papers.ts` in a worker thread, so that other requests aren't blocked. */
export const drawInWorker =
  <Papers extends Record<keyof Papers, Draw>>(feature: string) =>
  <Name extends keyof Papers & string>(
    db: Database,
    name: Name,
    ...values: Values<Papers[Name]>
  ): Promise<Awaited<ReturnType<Papers[Name]>>> =>
    enqueue(async () => {
      const thread = startThread(db.source);
      try {
        return await runTask(thread, { feature, name, values });
      } finally {
        // This is the only way to free its memory.
        void thread.terminate();
      }
    });
