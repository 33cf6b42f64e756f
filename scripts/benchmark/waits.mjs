/*
 * Estimates how many network round trips in a row delay the heading of a first page.
 * `measureWaits` puts a slow line before the server, signs a member in once, then opens each page
 * in new browser contexts at two delays and compares the median times. It also counts the scripts
 * and styles fetched, and `printWaits` shows the results as a table.
 */
import { demoMember } from '../../sandbox/demo-member';
import { headingShows } from './heading-shows.mjs';
import { slowLine } from './slow-line.mjs';

const ROUNDS = 5;
/** Delays of the line, in milliseconds. */
const [SHORT, LONG] = [50, 450];

const pages = [
  { name: 'visitor, public home', path: '/fr' },
  { name: 'member, home', path: '/fr/home-connected', isMember: true },
  { name: 'member, catalogue', path: '/fr/partner-catalog', isMember: true },
  { name: 'member, partner', path: '/fr/partner-detail/maison-verlinde', isMember: true },
  { name: 'member, shop', path: '/fr/quvo-shop', isMember: true },
  { name: 'member, list of carts', path: '/fr/cart/list', isMember: true },
];

/**
 * Measures how many times a first page waits for the network before its heading shows. Each wait costs
 * the delay of the line once, so the difference between two delays gives their number on any machine.
 */
export async function measureWaits(browser, target) {
  const line = await slowLine(target);
  // The offline worker keeps scripts for later visits.
  const options = { ignoreHTTPSErrors: true, serviceWorkers: 'block', locale: 'fr-BE' };
  // Signing in comes before the loop sets a delay, so it runs at the line's initial delay of 0.
  // Its storage is reused for each member page.
  const member = await signIn(browser, line.url, options);
  const results = [];
  for (const { name, path, isMember } of pages) {
    const times = { [SHORT]: [], [LONG]: [] };
    let pieces;
    for (let round = 0; round < ROUNDS; round++) {
      for (const delay of [SHORT, LONG]) {
        line.delay = delay;
        // A new context starts with an empty cache, so each round is a first visit. Visitors get
        // no stored session.
        const context = await browser.newContext({ ...options, storageState: isMember && member });
        const page = await context.newPage();
        // Listens before the navigation starts, or the first requests would be missed.
        pieces = countPieces(page);
        // Returns as soon as the navigation is committed, so that `headingShows` can watch while
        // the page still loads. With an empty path it clicks nothing and counts from the start of
        // the navigation.
        await page.goto(line.url + path, { waitUntil: 'commit' });
        times[delay].push(await page.evaluate(headingShows, ''));
        // Scripts may still arrive after the heading shows; they belong in the count too.
        await page.waitForLoadState('networkidle');
        // Must run before the context closes. Each visit overwrites the last, so the result holds
        // the counts of the final one.
        pieces = await pieces();
        await context.close();
      }
    }
    const [short, long] = [median(times[SHORT]), median(times[LONG])];
    // With medians of 600 ms and 1800 ms, the difference of 1200 over 400 gives 3 waits. Time
    // spent on computing is in both medians and cancels out.
    results.push({ name, waits: (long - short) / (LONG - SHORT), short, long, ...pieces });
  }
  line.close();
  return results;
}

export function printWaits(results) {
  console.log(`\nThe first page, over HTTP/2 (median of ${ROUNDS}):`);
  console.log(
    `${''.padEnd(28)}waits   heading at ${SHORT} ms, at ${LONG} ms   scripts, kB with styles`,
  );
  for (const { name, waits, short, long, scripts, size } of results) {
    const times = `${Math.round(short)} ms`.padStart(17) + `${Math.round(long)} ms`.padStart(11);
    const fetched = `${scripts}`.padStart(10) + (size / 1000).toFixed(1).padStart(9);
    console.log(`${name.padEnd(28)}${waits.toFixed(1).padStart(5)}${times}${fetched}`);
  }
}

/** Returns the browser storage of a member after the cookie question. */
async function signIn(browser, url, options) {
  const context = await browser.newContext(options);
  const page = await context.newPage();
  await page.goto(`${url}/fr/login`);
  await page.getByRole('textbox', { name: 'Adresse e-mail' }).fill(demoMember.email);
  await page.getByRole('textbox', { name: 'Mot de passe' }).fill(demoMember.password);
  await page.getByRole('button', { name: 'Me connecter' }).click();
  // The cookie question is answered here, so that its dialog does not appear in the measured
  // pages.
  await page.getByRole('button', { name: 'Tout accepter' }).click();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  const state = await context.storageState({ indexedDB: true });
  await context.close();
  return state;
}

/** Number of scripts, and compressed size of scripts and styles. */
function countPieces(page) {
  const finished = [];
  page.on('requestfinished', (request) => {
    if (['script', 'stylesheet'].includes(request.resourceType())) finished.push(request);
  });
  return async () => {
    // Sizes are asked for only when the returned function is called, after the requests have
    // finished.
    const sizes = await Promise.all(finished.map((request) => request.sizes()));
    return {
      scripts: finished.filter((request) => request.resourceType() === 'script').length,
      size: sizes.reduce((sum, { responseBodySize }) => sum + responseBodySize, 0),
    };
  };
}

/**
 * The middle of the sorted times: index 2 of 5. For an even number it takes the upper of the two
 * middle ones.
 */
const median = (times) => times.toSorted((one, other) => one - other)[times.length >> 1];
