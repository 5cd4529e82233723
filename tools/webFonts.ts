// The fonts for the Indian scripts. Without them, the web app would show empty boxes on computers that have no such fonts.
import { createHash } from 'node:crypto';
import { copyFileSync, mkdirSync, readFileSync } from 'node:fs';

/** In the order of Unicode, which has 128 characters for each, the first at U+0900. */
const SCRIPTS = ['devanagari', 'bengali', 'gurmukhi', 'gujarati', 'oriya', 'tamil', 'telugu', 'kannada', 'malayalam'];
const WEIGHTS = ['400', '700'];

/**
 * Runs in the page. If the computer lacks fonts, this adds ours; the browser loads each when a text needs it. The app's texts ask for a
 * font of this name first, but only Macs know it, and those have fonts for all scripts.
 */
function addMissingFonts(scripts: string[], weights: string[], version: string) {
  const pen = document.createElement('canvas').getContext('2d');
  if (!pen) return;
  pen.font = '100px sans-serif';
  // Odia is the rarest. Without a font, its letters are empty boxes, as wide as that of a character that doesn't exist.
  if (pen.measureText('\u0b15').width !== pen.measureText('\u0378').width) return;
  for (const [i, script] of scripts.entries()) {
    const first = 0x900 + i * 128;
    const unicodeRange = `U+${first.toString(16)}-${(first + 127).toString(16)}`;
    for (const weight of weights) {
      const url = `url(/fonts/${script}-${weight}-${version}.woff2)`;
      document.fonts.add(new FontFace('BlinkMacSystemFont', url, { weight, unicodeRange, display: 'swap' }));
    }
  }
}

/** Copies the fonts into the build and returns the script for its page. */
export default function addFonts() {
  // Browsers cache a font forever by the hash in its name.
  const version = createHash('md5').update(readFileSync('package-lock.json')).digest('hex');
  mkdirSync('dist/web/fonts', { recursive: true });
  for (const script of SCRIPTS) {
    for (const weight of WEIGHTS) {
      const font = `node_modules/@fontsource/noto-sans-${script}/files/noto-sans-${script}-${script}-${weight}-normal.woff2`;
      copyFileSync(font, `dist/web/fonts/${script}-${weight}-${version}.woff2`);
    }
  }
  const values = [SCRIPTS, WEIGHTS, version].map((value) => JSON.stringify(value));
  // Looking for a font takes a moment on slow phones, so the app starts first.
  return `<script>addEventListener('load', () => (window.requestIdleCallback ?? setTimeout)(() => (${addMissingFonts})(${values})))</script>`;
}
