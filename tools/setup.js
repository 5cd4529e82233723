// Installs what package-lock.json asks for and isn't there yet. Plain JavaScript without packages: at first only an older Node is there.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';

const read = (file) => existsSync(file) && readFileSync(file, 'utf8');

if (read('package-lock.json') !== read('node_modules/.installed')) {
  // Windows deletes no program while it runs, and from the second time on this one is the project's own Node.
  if (process.platform === 'win32' && process.execPath.includes(`${sep}node_modules${sep}`)) {
    console.error('The packages have changed. Type "npm ci", then the same command again.');
    process.exit(1);
  }
  process.exitCode = spawnSync('npm ci --loglevel=error', { shell: true, stdio: 'inherit' }).status ?? 1;
}
