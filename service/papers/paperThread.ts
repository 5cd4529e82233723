// The thread that drawing.ts starts for one file. It loads the papers of one feature, and none of the service's calls.
import { parentPort, workerData } from 'node:worker_threads';
import { Database } from '../database.ts';

const { feature, name, values, source } = workerData;
const papers = await import(`../${feature}/papers.ts`);
const db = new Database(source);
parentPort?.postMessage(await papers[name](db, ...values));
db.close();
