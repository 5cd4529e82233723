import { listen, type Service } from '../service/service.ts';

/** Starts a server at PORT, or exits with a message if the port is taken. */
export async function servePort(app: Pick<Service, 'fetch'>, hostname?: string) {
  const { PORT = '8080', npm_lifecycle_event } = process.env;
  if (npm_lifecycle_event) endWithParent();
  try {
    return await listen(app, Number(PORT), hostname);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    console.error(`Port ${PORT} is taken, perhaps by another "npm start". End that one, or set PORT to another number.`);
    process.exit(1);
  }
}

/** When `npm start` is killed, npm ends only the shell between itself and this process, which would keep the port. */
function endWithParent() {
  const parent = process.ppid;
  setInterval(() => process.ppid !== parent && process.exit(), 1000).unref();
}
