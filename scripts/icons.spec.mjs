import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { sprite, SPRITE } from './icons.mjs';

it('the file of icons holds those that the site names (else run `npm run icons`)', () => {
  expect(readFileSync(SPRITE, 'utf8')).toBe(sprite());
});
