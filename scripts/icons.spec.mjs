/*
 * Fails when the stored sprite differs from a newly generated one.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { sprite, SPRITE } from './icons.mjs';

it('the icon file holds the icons that the site uses (else run `npm run icons`)', () => {
  expect(readFileSync(SPRITE, 'utf8')).toBe(sprite());
});
