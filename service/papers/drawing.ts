import type { Database } from '../database.ts';
import { ask, queue, startThread } from '../threads.ts';

/** Makes a file, or a text to print, of what it finds in the database, and of plain data. */
type Draw = (db: Database, ...values: never[]) => unknown;
type Values<Drawing> = Drawing extends (db: Database, ...values: infer Rest) => unknown ? Rest : never;

/** Apart from what is looked up for screens, which would else wait for minutes. */
const inTurn = queue();

/** Has something of the feature's `papers.ts` read and drawn without holding up other callers. */
export const drawingOf =
  <Papers extends Record<keyof Papers, Draw>>(feature: string) =>
  <Name extends keyof Papers & string>(
    db: Database,
    name: Name,
    ...values: Values<Papers[Name]>
  ): Promise<Awaited<ReturnType<Papers[Name]>>> =>
    inTurn(async () => {
      const thread = startThread(db.source);
      try {
        return await ask(thread, { feature, name, values });
      } finally {
        // Only so it gives back its memory.
        void thread.terminate();
      }
    });
