// Measures the app in a browser with the processor slowed down four times. Times differ between machines, so they are compared with that
// of an empty page: a single text, built with the same toolkit.
import { execFileSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { type BrowserContext, chromium } from '@playwright/test';
import { signIn, waitForStorage } from '../e2e/service.ts';
import config from '../playwright.config.ts';
import { createService, listen } from '../service/service.ts';
import { benchBuying } from './bench/buying.ts';
import { benchCharts } from './bench/charts.ts';
import { median } from './bench/compare.ts';
import { benchLargeDairy } from './bench/largeDairy.ts';
import { benchLists } from './bench/lists.ts';
import { EXPO } from './buildSettings.ts';
import installChromium, { findChromium } from './chromium.ts';
import buildWeb from './webBuild.ts';

type Row = {
  name: string;
  /** The measurement ends when this button can be pressed. */
  until: string;
  /** The limit, as a multiple of the empty page's time. */
  wanted?: number;
  /** Whether the user is already signed in. */
  signedIn?: boolean;
  path?: string;
};

const rows: Row[] = [
  { name: 'Empty page', path: '/empty.html', until: 'Empty' },
  { name: 'Login can be pressed', until: 'Login', wanted: 2 },
  { name: 'First tile can be pressed', until: 'Sale / Delivery', wanted: 3, signedIn: true },
];
const ROUNDS = 9;

function buildEmptyPage() {
  const bundle = ['--entry-file', 'tools/bench/emptyPage.tsx', '--bundle-output', 'dist/web/empty.js'];
  execFileSync(process.execPath, [EXPO, 'export:embed', '--platform', 'web', '--dev', 'false', '--minify', 'true', ...bundle], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, CI: 'true', EXPO_NO_TELEMETRY: '1' },
  });
  const page = readFileSync('dist/web/index.html', 'utf8')
    .replace(/<script.*?<\/script>|<link rel="preload"[^>]*>/gs, '')
    .replace('</body>', '<script src="/empty.js" defer></script></body>');
  writeFileSync('dist/web/empty.html', page);
}

/** Runs in the page. Waits until nothing covers the button, and returns the milliseconds since the page was requested. */
function pressable(title: string) {
  return new Promise<number>((done) => {
    const look = () => {
      const buttons = [...document.querySelectorAll<HTMLElement>('[role=button]')];
      const button = buttons.find((one) => one.textContent.trim() === title);
      const { x = 0, y = 0, width = 0, height = 0 } = button?.getBoundingClientRect() ?? {};
      if (button?.contains(document.elementFromPoint(x + width / 2, y + height / 2))) done(performance.now());
      else requestAnimationFrame(look);
    };
    look();
  });
}

async function measure(context: BrowserContext, { path = '/', until }: Row) {
  const page = await context.newPage();
  const browser = await context.newCDPSession(page);
  await browser.send('Network.setCacheDisabled', { cacheDisabled: true });
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.goto(path, { waitUntil: 'commit' });
  const time = await page.evaluate(pressable, until);
  const code = await page.evaluate(codeSize);
  await page.close();
  return { time, code };
}

const codeSize = () =>
  performance
    .getEntriesByType('resource')
    .filter(({ name }) => name.endsWith('.js'))
    .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).decodedBodySize, 0);

installChromium();
buildWeb();
buildEmptyPage();
const service = createService();
const { url, close } = await listen(service);
const browser = await chromium.launch({ executablePath: findChromium() });
async function newContext() {
  const context = await browser.newContext({ ...config.use, baseURL: url });
  // Skips the language picker of the first start.
  await context.addInitScript(() => localStorage.setItem('@isFirstTimeLangModel', 'true'));
  return context;
}
const visitor = await newContext();
const owner = await newContext();
const page = await owner.newPage();
await signIn(page, '9000000001');
await waitForStorage(page);
await page.close();

// Each round measures all rows, so that other load on the machine affects them equally.
const results = rows.map((row) => ({ row, times: [] as number[], code: 0 }));
for (let round = 0; round < ROUNDS; round++) {
  for (const result of results) {
    const { time, code } = await measure(result.row.signedIn ? owner : visitor, result.row);
    result.times.push(time);
    result.code = code;
  }
}

const empty = results[0]?.times ?? [];
for (const { row, times, code } of results) {
  // Compares with the empty page of the same round, since the machine may slow down between rounds.
  const ratio = median(times.map((time, round) => time / (empty[round] ?? time)));
  const wanted = row.wanted ? ` (wanted: ${row.wanted})` : '';
  const [ms, kB] = [median(times), code / 1000].map((value) => value.toFixed(0).padStart(6));
  console.log(`${row.name.padEnd(28)}${ms} ms  ${`${ratio.toFixed(2)} times${wanted}`.padEnd(24)}${kB} kB of code`);
}

await benchLists(browser);
await benchCharts(browser);
await benchBuying(browser);

await browser.close();
close();
service.close();

await benchLargeDairy();
