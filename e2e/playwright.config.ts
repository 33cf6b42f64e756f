import { defineConfig } from '@playwright/test';
import { findChromium } from '../scripts/chromium.mjs';

export default defineConfig({
  testDir: '.',
  outputDir: '../test-results',
  fullyParallel: true,
  forbidOnly: Boolean(process.env['CI']),
  // A busy machine is slow, not wrong. Whatever needed its second try is named in the report.
  timeout: 60_000,
  expect: { timeout: 15_000 },
  retries: 1,
  use: {
    browserName: 'chromium',
    locale: 'fr-BE',
    trace: 'retain-on-failure',
    // Nothing is looked at while it is still fading in.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: findChromium(),
      // Chromium cannot start its own sandbox as root; everybody else keeps it.
      chromiumSandbox: process.getuid?.() !== 0,
    },
  },
});
