import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

/** Selectors that a browser of `.browserslistrc` lacks: it drops every rule that contains one. */
const YOUNG = /:(has|user-valid|user-invalid|popover-open|open|dir|state)\b|::details-content/;

/** The selector lists that join such a selector with others. */
function mixedLists(styles) {
  const lists = styles.replace(/\/\*[\s\S]*?\*\/|\/\/.*/g, '').match(/[^{};]+(?=\{)/g) ?? [];
  return lists
    .map((list) => list.trim())
    .filter((list) => {
      // Commas in parentheses do not separate selectors.
      let inner = list;
      while (/\([^()]*,/.test(inner)) inner = inner.replace(/(\([^(),]*),/g, '$1 ');
      const selectors = inner.split(',');
      const young = selectors.filter((selector) => YOUNG.test(selector)).length;
      return young > 0 && young < selectors.length;
    });
}

it('selectors that some browsers lack have rules of their own', () => {
  const example = '[hidden], li:has(> a, b) { } p:has(a, b) { } p:is(a, b), p { }';
  expect(mixedLists(example)).toEqual(['[hidden], li:has(> a, b)']);

  const files = ['src', 'core'].flatMap((folder) =>
    readdirSync(folder, { recursive: true }).map((file) => `${folder}/${file}`),
  );
  const mixed = files
    .filter((file) => /\.scss$|\.component\.ts$/.test(file))
    .flatMap((file) => {
      const text = readFileSync(file, 'utf8');
      const styles = file.endsWith('.ts') ? /styles: `([^`]*)`/.exec(text)?.[1] : text;
      return mixedLists(styles ?? '').map((list) => `${file}: ${list}`);
    });
  expect(mixed).toEqual([]);
});
