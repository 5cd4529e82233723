// One of the threads of threads.ts. It loads the papers that it draws, and none of the service's calls. Whatever fails ends it.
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
