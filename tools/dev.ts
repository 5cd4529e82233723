// Starts the local service and a development build that follows each change of the code. "#gallery" shows all shared components.
import './localTime.ts';
import { spawn } from 'node:child_process';
import { createService } from '../service/service.ts';
import { EXPO } from './buildSettings.ts';
import { servePort } from './servePort.ts';

const service = createService({ onMessage: ({ mobileNo, text }) => console.log(`To ${mobileNo}: ${text}`) });
const { url } = await servePort(service);
const app = spawn(process.execPath, [EXPO, 'start', '--web'], { stdio: 'inherit', env: { ...process.env, EXPO_PUBLIC_API_URL: url } });
app.on('exit', (code) => process.exit(code ?? 0));
process.on('exit', () => app.kill());
