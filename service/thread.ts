// The worker thread that `threads.ts` starts. It imports the papers it has to draw, but none of the service's routes. An error ends it.
import { parentPort, workerData } from 'node:worker_threads';
import { Database } from './database.ts';
import type { Question } from './threads.ts';

const db = new Database(workerData);

async function answerTo(question: Question) {
  if ('sql' in question) return db.all(question.sql, ...question.values);
  const papers = await import(`./${question.feature}/papers.ts`);
  return papers[question.name](db, ...question.values);
}

parentPort?.on('message', async (question) => parentPort?.postMessage(await answerTo(question)));
