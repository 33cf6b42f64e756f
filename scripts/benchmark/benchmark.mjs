// `npm run benchmark`: measures how long the home and another page take on a slow device, compared with a
// minimal site of the same framework, and how often first pages wait for the network.
import { spawnSync } from 'node:child_process';
import { resolve } from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from '../chromium.mjs';
import { startServer } from '../../sandbox/server';
import { headingShows } from './heading-shows.mjs';
import { measureWaits, printWaits } from './waits.mjs';

const ROUNDS = 12;
/** Slowdown of the processor. */
const SLOWER = 4;

const sites = [
  {
    name: 'member site',
    folder: 'dist/member-site/browser',
    home: '/fr',
    // A link leads to them from everywhere.
    pages: ['/fr/legal', '/fr/contact'],
  },
  { name: 'bare page', folder: 'dist/bare-site/browser', home: '/', pages: ['/news', '/contact'] },
];

const labels = {
  home: 'the home, opened',
  first: 'another page, never seen',
  again: 'another page, seen before',
};

build('.', 'scripts/build.mjs');
build('scripts/benchmark/bare-site', 'node_modules/@angular/cli/bin/ng.js', 'build');

const browser = await chromium.launch({ executablePath: findChromium() });
const servers = await Promise.all(
  sites.map(({ folder }) => startServer({ port: 0, site: folder })),
);
const waits = sites.map(() => ({ home: [], first: [], again: [] }));
for (let round = 0; round < ROUNDS; round++) {
  // Alternates both sites, so that other load affects them equally.
  for (const [index, site] of sites.entries()) {
    await visit(site, servers[index].url, waits[index]);
  }
}
const networkWaits = await measureWaits(browser, servers[0].url);
await browser.close();
await Promise.all(servers.map((server) => server.close()));

console.log(
  `\nUntil the heading shows, processor slowed ${SLOWER} times (median, 75th percentile):`,
);
for (const wait of Object.keys(labels)) {
  const figures = sites.map(
    ({ name }, index) =>
      `${name} ${share(waits[index][wait], 0.5)} / ${share(waits[index][wait], 0.75)} ms`,
  );
  console.log(`${labels[wait].padEnd(28)}${figures.join('    ')}`);
}
printWaits(networkWaits);

function build(folder, program, ...args) {
  const { status } = spawnSync(process.execPath, [resolve(program), ...args], {
    cwd: folder,
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if (status !== 0) {
    throw new Error(`${folder} does not build.`);
  }
}

/** Opens the site without cache, then visits its pages twice. */
async function visit(site, address, waits) {
  const context = await browser.newContext();
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });

  await page.goto(address + site.home);
  waits.home.push(await page.evaluate(headingShows, ''));
  for (const wait of ['first', 'again']) {
    for (const path of site.pages) {
      await page.locator(`a[href="${path}"]`).first().waitFor({ state: 'attached' });
      // Lets idle callbacks and preloads finish.
      await page.waitForTimeout(1000);
      waits[wait].push(await page.evaluate(headingShows, path));
    }
  }
  await context.close();
}

/** The percentile of the times. */
function share(waits, part) {
  const sorted = waits.toSorted((one, other) => one - other);
  return Math.round(sorted[Math.ceil(sorted.length * part) - 1]);
}
