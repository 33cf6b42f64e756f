// Tests of the sandbox and the scripts, which run in Node. `ng test` runs those of the site.
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['sandbox/**/*.spec.ts', 'scripts/**/*.spec.mjs'],
    // Generous, for busy machines.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
