// Builds the site for production: `npm run build`, or `DEPLOYMENT=values.json npm run build`.
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { deployedIndex, environmentsOf, valuesOf } from './deployment.mjs';

const page = readFileSync('src/index.html', 'utf8');
const valuesFile = process.env.DEPLOYMENT;
const values = valuesFile ? JSON.parse(readFileSync(valuesFile, 'utf8')) : valuesOf(page);

// Written before the build, so that the build's checksums cover it.
mkdirSync('.angular/deployment', { recursive: true });
writeFileSync('.angular/deployment/index.html', deployedIndex(page, values));
writeFileSync('.angular/deployment/environments.json', JSON.stringify(environmentsOf(values)));

const build = spawnSync(
  process.execPath,
  ['node_modules/@angular/cli/bin/ng.js', 'build', ...process.argv.slice(2)],
  // Merges small chunks of shared code: fewer requests and bytes.
  { stdio: 'inherit', env: { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: '1' } },
);
process.exit(build.status ?? 1);
