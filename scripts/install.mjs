// Installs the packages of package-lock.json if any is missing or outdated.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

function isInstalled() {
  try {
    const packages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
    const installed = packages('node_modules/.package-lock.json');
    // Versions, because a checkout changes file dates. Optional packages may be missing on this platform.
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
