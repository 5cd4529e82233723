// The thread that drawing.ts starts for one file.
import { parentPort, workerData } from 'node:worker_threads';
import { papers } from './papers.ts';

const { name, values } = workerData as { name: keyof typeof papers; values: never[] };
const draw = papers[name] as (...values: never[]) => Promise<Buffer>;
parentPort?.postMessage(await draw(...values));
