import { defineConfig } from '@playwright/test';
import { findChromium } from '../scripts/chromium.mjs';

export default defineConfig({
  testDir: '.',
  outputDir: '../test-results',
  fullyParallel: true,
  forbidOnly: Boolean(process.env['CI']),
  // Generous, for busy machines. The report names each journey that passed at the second try.
  timeout: 60_000,
  expect: { timeout: 15_000 },
  retries: 1,
  use: {
    browserName: 'chromium',
    locale: 'fr-BE',
    trace: 'on-first-retry',
    // Skips animations.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: findChromium(),
      // Chromium's own sandbox does not work as root.
      chromiumSandbox: process.getuid?.() !== 0,
    },
  },
});
