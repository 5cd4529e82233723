import { listen, type Service } from '../service/service.ts';

/** Answers at PORT, or says that it is taken. */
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
