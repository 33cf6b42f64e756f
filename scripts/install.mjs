// Installs the packages of package-lock.json where something of them is missing.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

function isInstalled() {
  try {
    const packages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
    const installed = packages('node_modules/.package-lock.json');
    // Compares versions, not dates: a checkout changes dates. Packages for other machines stay away.
    return Object.entries(packages('package-lock.json')).every(
      ([path, { version, optional, devOptional }]) =>
        path === '' ||
        installed[path]?.version === version ||
        (!installed[path] && (optional || devOptional)),
    );
  } catch {
    return false;
  }
}

export function ensureInstalled() {
  if (isInstalled()) {
    return;
  }
  console.log('Installing packages (npm ci)…');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], {
    stdio: 'inherit',
    shell: process.platform === 'win32', // where npm is a script
    env: { ...process.env, PLAYWRIGHT_SKIP_BROWSER_DOWNLOAD: '1' },
  });
  if (status !== 0) {
    process.exit(status ?? 1);
  }
}
