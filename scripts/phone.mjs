// `npm run phone`, or `DEPLOYMENT=values.json npm run phone`: builds the site and the phone projects.
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { valuesOf } from './deployment.mjs';
import { ensureInstalled } from './install.mjs';
import { makeProjects } from './phone-projects.mjs';

ensureInstalled();

const values = process.env.DEPLOYMENT
  ? JSON.parse(readFileSync(process.env.DEPLOYMENT, 'utf8'))
  : valuesOf(readFileSync('src/index.html', 'utf8'));
const file = '.angular/deployment/phone.json';
mkdirSync('.angular/deployment', { recursive: true });
writeFileSync(file, JSON.stringify({ ...values, host: 'application' }));

const build = spawnSync(process.execPath, ['scripts/build.mjs', '--output-path=dist/phone'], {
  stdio: 'inherit',
  env: { ...process.env, DEPLOYMENT: file },
});
if (build.status !== 0) {
  process.exit(build.status ?? 1);
}
// Read by capacitor.config.ts, now and at every later `npx cap sync`.
const showsLocalSite = 'dist/phone/shows-local-site';
rmSync(showsLocalSite, { force: true });
if (!process.env.DEPLOYMENT) writeFileSync(showsLocalSite, '');
makeProjects('.');
console.log('\nThe projects are in phone/android and phone/ios: see docs/deployment.md.\n');
