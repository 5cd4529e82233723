// Builds the web app into dist/web, unless it stands there already: "node tools/webBuild.ts".
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { sep } from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
import { buildSettings, EXPO } from './buildSettings.ts';

const SOURCES = [
  'tools/webBuild.ts',
  'tools/buildSettings.ts',
  'src/**/*.*',
  'index.ts',
  'app.json',
  'babel.config.cjs',
  'metro.config.*',
  'package-lock.json',
];
const DESCRIPTION = 'The app with which a dairy runs its day: products, customers, rounds and money.';
const STAMP = 'dist/web/.built-from';
const SCRIPTS = '/_expo/static/js/web';
const SMALL = 10_000;

/** With the slashes of an address, also on Windows. */
const find = (pattern: string | string[]) => globSync(pattern).map((file) => file.replaceAll(sep, '/'));

export default function buildWeb() {
  const settings = buildSettings();
  const files = find(SOURCES).sort();
  const state = JSON.stringify([files.map((file) => `${file} ${statSync(file).mtimeMs}`), settings]);
  const current = createHash('sha256').update(state).digest('hex');
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === current) return;

  console.log('Building the app; the first time this takes a minute or two …');
  const { status } = spawnSync(process.execPath, [EXPO, 'export', '--platform', 'web', '--output-dir', 'dist/web'], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, ...settings, CI: 'true', EXPO_NO_TELEMETRY: '1' },
  });
  if (status !== 0) process.exit(1);
  joinSmallScripts();
  quickenStart();
  compress();
  writeFileSync(STAMP, current);
}

const hashOf = (text: string) => createHash('md5').update(text).digest('hex');
const read = (address: string) => readFileSync(`dist/web${address}`, 'utf8');

/** The scripts that a lazily loaded module needs, as the code that loads it names them. */
const partsOf = (name: string, code: string): string[] => JSON.parse(new RegExp(`\\["[^"\\]]*/${name}-[^\\]]+\\]`).exec(code)?.[0] ?? '[]');

/**
 * What screens share comes in some two hundred scripts, and who opens one from afar would wait for dozens. The small ones become
 * three: for the sign-in, for the dashboards, and for all other screens.
 */
function joinSmallScripts() {
  const addresses = find(`dist/web${SCRIPTS}/*.js`).map((file) => file.replace('dist/web', ''));
  const start = read(addresses.find((address) => address.includes('/index-')) ?? '');
  const needs = (...names: string[]) => names.flatMap((name) => partsOf(name, start));
  const small = addresses.filter((address) => address.includes('/__shared-') && read(address).length < SMALL).sort();

  const joined = new Map<string, string>();
  for (const wanted of [needs('AuthNavigator', 'LanguagePickerModal', 'receivePushMessages'), needs('SaleDrawer', 'MilkDrawer'), small]) {
    const group = small.filter((address) => wanted.includes(address) && !joined.has(address));
    const code = group.map(read).join('\n');
    const address = `${SCRIPTS}/joined-${hashOf(code)}.js`;
    writeFileSync(`dist/web${address}`, code);
    for (const one of group) {
      joined.set(one, address);
      rmSync(`dist/web${one}`);
    }
  }

  const join = (list: string) => JSON.stringify([...new Set((JSON.parse(list) as string[]).map((one) => joined.get(one) ?? one))]);
  // A browser keeps a script for good by the hash in its name, which has to tell of a change here too.
  const tool = readFileSync('tools/webBuild.ts', 'utf8');
  const rename = (text: string) => text.replace(/(?<=-)[0-9a-f]{32}(?=\.js)/g, (hash) => hashOf(hash + tool));
  for (const file of find(['dist/web/index.html', `dist/web${SCRIPTS}/*.js`])) {
    const code = readFileSync(file, 'utf8').replace(/\["\/_expo[^\]]*\]/g, join);
    rmSync(file);
    writeFileSync(rename(file), rename(code));
  }
}

/** On a slow connection each script that is found late costs the time of a way there and back. */
function quickenStart() {
  const page = readFileSync('dist/web/index.html', 'utf8');
  const [, script = ''] = /<script src="([^"]+\/index-[^"]+)"/.exec(page) ?? [];
  const code = readFileSync(`dist/web${script}`, 'utf8');
  // Lets Chrome compile the script that starts the app ahead, in the background.
  writeFileSync(`dist/web${script}`, `//# allFunctionsCalledOnLoad\n${code}`);
  const firstVisit = new Set([...partsOf('AuthNavigator', code), ...partsOf('LanguagePickerModal', code)]);
  // Who has been here before is signed in, as a rule.
  const parts = `localStorage.length ? ${JSON.stringify(partsOf('SaleDrawer', code))} : ${JSON.stringify([...firstVisit])}`;
  const head = [
    `<meta name="description" content="${DESCRIPTION}">`,
    `<link rel="preload" as="script" fetchpriority="high" href="${script}">`,
    `<script>for (const href of ${parts}) document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', href }))</script>`,
  ];
  writeFileSync('dist/web/index.html', page.replace('</head>', `${head.join('')}</head>`).replace('<div id="root">', `${splash()}$&`));
}

/** As the phone has it, until the app is there. */
function splash() {
  const picture = readFileSync('src/assets/icon-front.png', 'base64');
  const style = 'position:fixed;z-index:1;inset:0;display:grid;place-items:center;background:#669576';
  return `<div id="splash" style="${style}"><img alt="" width="200" height="200" src="data:image/png;base64,${picture}"></div>`;
}

/** Beside each file that shrinks, for the service to send in its place. */
function compress() {
  for (const file of find('dist/web/**/*.{js,html,ttf,json,svg}')) {
    const content = readFileSync(file);
    // The script that starts the app keeps everybody waiting: for it the slowest way pays.
    const quality = file.includes('/index-') ? 11 : 9;
    writeFileSync(`${file}.br`, brotliCompressSync(content, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } }));
    writeFileSync(`${file}.gz`, gzipSync(content));
  }
}

if (import.meta.main) buildWeb();
