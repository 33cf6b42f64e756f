import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

/** Selectors that a browser of `.browserslistrc` lacks: it drops every rule that contains one. */
const YOUNG = /:(has|user-valid|user-invalid|popover-open|open|dir|state)\b|::details-content/;

/** Media features that such a browser lacks: it drops all rules inside. */
const YOUNG_MEDIA = /@media\b.*\(\s*(scripting|inverted-colors|prefers-reduced-transparency)\b/;

/** Rules with `:has` that pages can do without. Try a new one in a browser that drops it. */
const DISPENSABLE = [
  '.mat-mdc-snack-bar-container:has(.custom-alert-container)',
  '.mat-mdc-snack-bar-container:has(.custom-alert-container:not(.is-lasting))',
  '&:has(.first-visit)',
  '&:has(:checked)',
  ':root:has(.a2hs_snackbar_component, .custom-alert-container.is-lasting)',
  '> ul:has(> li:nth-child(9))',
  '[data-text]:has(> .kv-edit)',
  'li:has(> a[hidden]:only-child)',
  'li:has(a > span:empty)',
];

/** What stands before each block: selector lists and at-rules. */
const heads = (styles) =>
  (styles.replace(/\/\*[\s\S]*?\*\/|\/\/.*/g, '').match(/[^{};]+(?=\{)/g) ?? []).map((head) =>
    head.trim(),
  );

/** The selector lists that join such a selector with others. */
const mixedLists = (styles) =>
  heads(styles).filter((list) => {
    // Commas in parentheses do not separate selectors.
    let inner = list;
    while (/\([^()]*,/.test(inner)) inner = inner.replace(/(\([^(),]*),/g, '$1 ');
    const selectors = inner.split(',');
    const young = selectors.filter((selector) => YOUNG.test(selector)).length;
    return young > 0 && young < selectors.length;
  });

const neededByPages = (styles) =>
  heads(styles).filter(
    (head) => YOUNG_MEDIA.test(head) || (head.includes(':has(') && !DISPENSABLE.includes(head)),
  );

/** What `find` finds in the styles of the site, with its file */
const inAllStyles = (find) =>
  ['src', 'core']
    .flatMap((folder) =>
      readdirSync(folder, { recursive: true }).map((file) => `${folder}/${file}`),
    )
    .filter((file) => /\.scss$|\.component\.ts$/.test(file))
    .flatMap((file) => {
      const text = readFileSync(file, 'utf8');
      const styles = file.endsWith('.ts') ? /styles: `([^`]*)`/.exec(text)?.[1] : text;
      return find(styles ?? '').map((head) => `${file}: ${head}`);
    });

it('selectors that some browsers lack have rules of their own', () => {
  const example = '[hidden], li:has(> a, b) { } p:has(a, b) { } p:is(a, b), p { }';
  expect(mixedLists(example)).toEqual(['[hidden], li:has(> a, b)']);
  expect(inAllStyles(mixedLists)).toEqual([]);
});

it('pages need no rules that some browsers drop', () => {
  const example = '@media (scripting: enabled) { a { } } @media (width < 1px) { p:has(a) { } }';
  expect(neededByPages(example)).toEqual(['@media (scripting: enabled)', 'p:has(a)']);
  expect(inAllStyles(neededByPages)).toEqual([]);
});
