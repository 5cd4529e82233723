import { listen, type Service } from '../service/service.ts';

/** Starts a server at PORT, or exits with a message if the port is taken. */
export async function servePort(app: Pick<Service, 'fetch'>, hostname?: string) {
  const { PORT = '8080' } = process.env;
  try {
    return await listen(app, Number(PORT), hostname);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    console.error(`Port ${PORT} is taken, perhaps by another "npm start". End that one, or set PORT to another number.`);
    process.exit(1);
  }
}
