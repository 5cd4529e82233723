// One of the threads of reading.ts.
import { parentPort, workerData } from 'node:worker_threads';
import { Database } from './database.ts';

const db = new Database(workerData);

parentPort?.on('message', ({ sql, values }) => {
  try {
    parentPort?.postMessage({ rows: db.all(sql, ...values) });
  } catch (error) {
    // The error is sent as an answer, so that `all` can throw it and this thread lives on.
    parentPort?.postMessage({ error });
  }
});
