// Builds the web app in dist/web, unless it is up to date: "node tools/webBuild.ts".
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { sep } from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
import { buildSettings, EXPO } from './buildSettings.ts';
import addFonts from './webFonts.ts';

const SOURCES = [
  'tools/webBuild.ts',
  'tools/webFonts.ts',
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

/** Returns paths with forward slashes, on Windows too. */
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
  speedUpStart();
  compress();
  writeFileSync(STAMP, current);
}

const hashOf = (text: string) => createHash('md5').update(text).digest('hex');
const read = (path: string) => readFileSync(`dist/web${path}`, 'utf8');

/** The scripts that a lazily loaded module needs, as listed in the code that loads it. */
function partsOf(name: string, code: string): string[] {
  const [list] = new RegExp(`\\["[^"\\]]*/${name}-[^\\]]+\\]`).exec(code) ?? [];
  // Without the list, the app would still work, but start more slowly.
  if (!list) throw new Error(`The build has no script for ${name}. Was it renamed, or has a new Expo changed its output?`);
  return JSON.parse(list);
}

/**
 * The build splits shared code into some two hundred scripts, and a screen may need dozens of them, which is slow on a bad connection.
 * This joins the small ones into two: for the dashboards, and for all other screens.
 */
function joinSmallScripts() {
  const paths = find(`dist/web${SCRIPTS}/*.js`).map((file) => file.replace('dist/web', ''));
  const start = read(paths.find((path) => path.includes('/index-')) ?? '');
  const needs = (...names: string[]) => names.flatMap((name) => partsOf(name, start));
  const small = paths.filter((path) => path.includes('/__shared-') && read(path).length < SMALL).sort();

  const joined = new Map<string, string>();
  for (const wanted of [needs('SaleDrawer', 'MilkDrawer'), small]) {
    const group = small.filter((path) => wanted.includes(path) && !joined.has(path));
    const code = group.map(read).join('\n');
    const path = `${SCRIPTS}/joined-${hashOf(code)}.js`;
    writeFileSync(`dist/web${path}`, code);
    for (const one of group) {
      joined.set(one, path);
      rmSync(`dist/web${one}`);
    }
  }

  const join = (list: string) => JSON.stringify([...new Set((JSON.parse(list) as string[]).map((one) => joined.get(one) ?? one))]);
  // Browsers cache a script forever by the hash in its name, so the hash has to change with this tool too.
  const tool = readFileSync('tools/webBuild.ts', 'utf8');
  const rename = (text: string) => text.replace(/(?<=-)[0-9a-f]{32}(?=\.js)/g, (hash) => hashOf(hash + tool));
  for (const file of find(['dist/web/index.html', `dist/web${SCRIPTS}/*.js`])) {
    const code = readFileSync(file, 'utf8').replace(/\["\/_expo[^\]]*\]/g, join);
    rmSync(file);
    writeFileSync(rename(file), rename(code));
  }
}

/** Adds preloads: on a slow connection, each script that the browser finds late costs a round trip. Also adds the splash screen. */
function speedUpStart() {
  const page = readFileSync('dist/web/index.html', 'utf8');
  const [, script = ''] = /<script src="([^"]+\/index-[^"]+)"/.exec(page) ?? [];
  const parts = partsOf('SaleDrawer', read(script));
  // Makes Chrome compile these scripts ahead of time, in the background.
  for (const path of [script, ...parts]) writeFileSync(`dist/web${path}`, `//# allFunctionsCalledOnLoad\n${read(path)}`);
  const head = [
    `<meta name="description" content="${DESCRIPTION}">`,
    `<link rel="preload" as="script" fetchpriority="high" href="${script}">`,
    // A returning user is usually signed in.
    `<script>if (localStorage.length) for (const href of ${JSON.stringify(parts)}) document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', href }))</script>`,
    addFonts(),
  ];
  writeFileSync('dist/web/index.html', page.replace('</head>', `${head.join('')}</head>`).replace('<div id="root">', `${splash()}$&`));
}

/** The same splash screen as on the phone, until the app has started. */
function splash() {
  const picture = readFileSync('src/assets/icon-front.png', 'base64');
  const style = 'position:fixed;z-index:1;inset:0;display:grid;place-items:center;background:#669576';
  return `<div id="splash" style="${style}"><img alt="" width="200" height="200" src="data:image/png;base64,${picture}"></div>`;
}

/** Adds compressed copies of the files, for the service to send instead. */
function compress() {
  for (const file of find('dist/web/**/*.{js,html,ttf,json,svg}')) {
    const content = readFileSync(file);
    // Every user waits for the script that starts the app, so it gets the best compression, though that is slow.
    const quality = file.includes('/index-') ? 11 : 9;
    writeFileSync(`${file}.br`, brotliCompressSync(content, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } }));
    writeFileSync(`${file}.gz`, gzipSync(content));
  }
}

if (import.meta.main) buildWeb();
