// Builds the site for production: `npm run build`, or `DEPLOYMENT=values.json npm run build`.
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { deployedIndex, environmentsOf, valuesOf } from './deployment.mjs';
import { joinPieces } from './join-pieces.mjs';

const page = readFileSync('src/index.html', 'utf8');
const valuesFile = process.env.DEPLOYMENT;
const values = valuesFile ? JSON.parse(readFileSync(valuesFile, 'utf8')) : valuesOf(page);

// Written before the build, so that the build's checksums cover it.
mkdirSync('.angular/deployment', { recursive: true });
writeFileSync('.angular/deployment/index.html', deployedIndex(page, values));
writeFileSync('.angular/deployment/environments.json', JSON.stringify(environmentsOf(values)));

const node = (program, ...args) => {
  const { status } = spawnSync(process.execPath, [program, ...args], { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
};
const options = process.argv.slice(2);
const folder =
  options.find((option) => option.startsWith('--output-path='))?.split('=')[1] ??
  'dist/member-site';

node('node_modules/@angular/cli/bin/ng.js', 'build', '--stats-json', ...options);
await joinPieces(folder);
// The offline worker checks the files against this list.
node(
  'node_modules/@angular/service-worker/ngsw-config.js',
  `${folder}/browser`,
  'ngsw-config.json',
);
