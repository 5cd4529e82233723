// Installs the packages if package-lock.json has changed. Plain JavaScript without packages, since it may first run in an older Node.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';

const read = (file) => existsSync(file) && readFileSync(file, 'utf8');

if (read('package-lock.json') !== read('node_modules/.installed')) {
  // Windows can't replace a running program, and this script runs in the project's own Node once that is installed.
  if (process.platform === 'win32' && process.execPath.includes(`${sep}node_modules${sep}`)) {
    console.error('The packages have changed. Type "npm ci", then the same command again.');
    process.exit(1);
  }
  console.log('Installing the packages; this takes about a minute …');
  process.exitCode = spawnSync('npm ci --loglevel=error', { shell: true, stdio: 'inherit' }).status ?? 1;
}
