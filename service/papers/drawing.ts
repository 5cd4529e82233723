import { Worker } from 'node:worker_threads';
import type { Papers } from './papers.ts';

/**
 * Draws a file without holding up other callers: a month of a large dairy takes minutes, and more memory than one likes to keep.
 * The thread ends with its file.
 */
export const draw = <Name extends keyof Papers>(name: Name, ...values: Parameters<Papers[Name]>): Promise<Buffer> =>
  new Promise((done, fail) => {
    const thread = new Worker('./service/papers/paperThread.ts', { workerData: { name, values }, execArgv: [] });
    // A service that ends waits for no file.
    thread.unref();
    thread.on('message', (content: Uint8Array) => done(Buffer.from(content)));
    thread.on('error', fail);
  });
