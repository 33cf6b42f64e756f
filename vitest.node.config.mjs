// Tests of what runs in Node: the sandbox and the scripts. `ng test` runs those of the site.
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: { include: ['sandbox/**/*.spec.ts', 'scripts/**/*.spec.mjs'] },
});
