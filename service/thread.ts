// The worker thread that `threads.ts` starts. It imports the papers it has to draw, but none of the service's routes. An error ends the thread.
import { parentPort, workerData } from 'node:worker_threads';
import { Database } from './database.ts';
import type { Task } from './threads.ts';

const db = new Database(workerData);

async function run(task: Task) {
  if ('sql' in task) return db.all(task.sql, ...task.values);
  const papers = await import(`./${task.feature}/papers.ts`);
  return papers[task.name](db, ...task.values);
}

parentPort?.on('message', async (task) => parentPort?.postMessage(await run(task)));
