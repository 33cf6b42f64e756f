// `npm test`: all checks, in parallel. The journeys start after the build. The last line adds up the results.
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ensureChromium } from './chromium.mjs';
import { ensureInstalled } from './install.mjs';

ensureInstalled();
ensureChromium();

/**
 * Holds the JSON reports that the test runners write and the readers below parse. A fresh folder
 * for each run keeps old results from being counted.
 */
const reports = mkdtempSync(join(tmpdir(), 'member-site-test-'));
/**
 * Shared by the parallel steps: each adds its counts when it ends, and the last lines of the
 * script turn them into the summary and the exit code.
 */
const total = { passed: 0, failed: 0, skipped: 0 };

/** Runs a Node program. `read` returns the counts of its report. */
async function step(name, [program, ...args], read, env = {}) {
  const start = performance.now();
  const child = spawn(process.execPath, [program, ...args], {
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, ...env },
  });
  // Output is collected instead of shown, so that parallel programs don't mix their lines. It is
  // printed only if the step fails.
  let output = '';
  child.stdout.on('data', (text) => (output += text));
  child.stderr.on('data', (text) => (output += text));
  // Waits for 'close' rather than 'exit', because output can still arrive after the process has
  // ended.
  const code = await new Promise((resolve) => child.on('close', resolve));

  // Stays in place if the report is missing or unreadable. With nothing passed, the check below
  // then turns it into one failure.
  let result = { passed: 0, failed: 0 };
  try {
    result = read(code === 0);
  } catch (error) {
    output += `\n${error.message}\n`;
  }
  // Counts a crash, or a run without tests, as one failure.
  if (result.failed === 0 && (code !== 0 || result.passed === 0)) {
    // For example, 12 passed and 0 failed with exit code 1 become 12 passed and 1 failed.
    result.failed = 1;
  }
  const { passed, failed, skipped = 0, note } = result;
  total.passed += passed;
  total.failed += failed;
  total.skipped += skipped;
  const counts = [
    `${passed} passed`,
    failed && `${failed} failed`,
    skipped && `${skipped} skipped`,
  ];
  const seconds = `${((performance.now() - start) / 1000).toFixed(1)} s`;
  // Zero counts and empty notes are falsy and drop out: 12, 0 and 0 give "12 passed, 3.4 s".
  const outcome = [...counts, note, seconds].filter(Boolean).join(', ');
  console.log(`${failed ? `\n${output}\n✗` : '✓'} ${name}: ${outcome}`);
  // Lets the caller start a dependent step, as the journeys do after the build.
  return failed === 0;
}

/**
 * For programs without a report: the exit code alone decides, and the whole run counts as one
 * check.
 */
const check = (succeeded) => ({ passed: succeeded ? 1 : 0, failed: succeeded ? 0 : 1 });

const report = (name) => join(reports, `${name}.json`);
const readReport = (name) => JSON.parse(readFileSync(report(name), 'utf8'));

/**
 * Returns a reader instead of the counts, because the report exists only once the program has
 * ended. The reader ignores the success flag; `step` itself compares the exit code with the
 * counts.
 */
const vitest = (name) => () => {
  const { numPassedTests, numFailedTests, numPendingTests, numTodoTests } = readReport(name);
  return {
    passed: numPassedTests,
    failed: numFailedTests,
    skipped: numPendingTests + numTodoTests,
  };
};

/** Annotations with a measurement. */
const measured = (specs) =>
  specs
    .flatMap(({ tests }) => tests.flatMap(({ annotations }) => annotations))
    .filter(({ description }) => description);

/**
 * Playwright nests suites, for instance a describe block within a file. This flattens them to one
 * list of specs, at any depth.
 */
const specsOf = ({ suites = [], specs = [] }) => [...suites.flatMap(specsOf), ...specs];

/**
 * A flaky test failed at first and passed when repeated. It counts as passed, but the note names
 * it so that it doesn't go unnoticed.
 */
const playwright = () => {
  const { stats, suites } = readReport('journeys');
  const { expected, unexpected, flaky, skipped } = stats;
  const specs = specsOf({ suites });
  const notes = measured(specs).map(({ type, description }) => `${type} ${description}`);
  const secondTries = specs.filter(({ tests }) => tests.some(({ status }) => status === 'flaky'));
  notes.push(...secondTries.map(({ file, title }) => `at the second try: ${file} "${title}"`));
  return { passed: expected + flaky, failed: unexpected, skipped, note: notes.join(', ') };
};

/**
 * The JSON goes to the file that `readReport` opens, while the default reporter provides readable
 * output for a failed step.
 */
const reporters = (name) => [
  '--reporters=json',
  '--reporters=default',
  `--output-file=${report(name)}`,
];

// Failing steps resolve to false instead of rejecting, so one failure doesn't stop the others and
// the summary covers them all.
await Promise.all([
  // Journeys need the default values.
  step('build', ['scripts/build.mjs'], check, { DEPLOYMENT: '' }).then((built) => {
    if (built) {
      return step(
        'journeys',
        [
          'node_modules/@playwright/test/cli.js',
          'test',
          '-c',
          'e2e/playwright.config.ts',
          '--reporter=list,json',
        ],
        playwright,
        { PLAYWRIGHT_JSON_OUTPUT_FILE: report('journeys') },
      );
    }
    // No `step` ran for the journeys, so their failure is added by hand, on top of that of the
    // build.
    total.failed++;
    console.log('✗ journeys: not run, because the build failed');
  }),
  step(
    'site tests',
    ['node_modules/@angular/cli/bin/ng.js', 'test', '--watch=false', ...reporters('site')],
    vitest('site'),
  ),
  step(
    'sandbox tests',
    [
      'node_modules/vitest/vitest.mjs',
      'run',
      '--config=vitest.node.config.mjs',
      '--reporter=json',
      '--reporter=default',
      `--outputFile.json=${report('sandbox')}`,
    ],
    vitest('sandbox'),
  ),
  step('lint', ['node_modules/eslint/bin/eslint.js', '.', '--max-warnings=0'], check),
  step(
    'site types',
    [
      'node_modules/@angular/compiler-cli/bundles/src/bin/ngc.js',
      '-p',
      'tsconfig.spec.json',
      '--noEmit',
    ],
    check,
  ),
  step(
    'sandbox types',
    ['node_modules/typescript/bin/tsc', '-p', 'tsconfig.node.json', '--noEmit'],
    check,
  ),
  step(
    'format',
    ['node_modules/prettier/bin/prettier.cjs', '--check', '.', '--log-level=warn'],
    check,
  ),
]);

rmSync(reports, { recursive: true });
const skipped = total.skipped ? `, ${total.skipped} skipped` : '';
console.log(`\n${total.passed} passed, ${total.failed} failed${skipped}`);
process.exit(total.failed ? 1 : 0);
