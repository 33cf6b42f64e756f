/*
 * Checks the text files against the code in both directions: a key that the code asks for must
 * have a text, and a text must have a reason to be there. The code is not run but read as plain
 * text, and regular expressions pick the keys out of it. The paths are relative, so the tests have
 * to start from the folder that holds `sandbox`, `core`, `src` and `public`. The text files are
 * read on loading, so a missing or malformed one stops the whole suite.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { describe, expect, it } from 'vitest';
import { completedKeys } from './completed-keys';

/** Texts by their whole key. */
const readTexts = (file: string) =>
  new Map(Object.entries(JSON.parse(readFileSync(file, 'utf8')) as Record<string, string>));
const french = readTexts('sandbox/texts/fr.json');
const dutch = readTexts('sandbox/texts/nl.json');

// Texts of the site itself, which no programme's catalogue has.
const ownFrench = readTexts('public/texts/fr.json');
const ownDutch = readTexts('public/texts/nl.json');

/** Keys of a real programme's catalogue; `prefix*` where the site completes the key. */
const programmeKeys = readFileSync('sandbox/texts/programme-keys.txt', 'utf8').trim().split('\n');
/**
 * With `ZELBO.a.*` in the list, `ZELBO.a.b` is known; an entry without a star must match whole.
 */
const isProgrammeKey = (key: string) =>
  programmeKeys.some((known) =>
    known.endsWith('*') ? key.startsWith(known.slice(0, -1)) : known === key,
  );

/** What the folders' own files say, without their comments and tests. */
function sources(...folders: string[]): { file: string; code: string }[] {
  return folders
    .flatMap((folder) =>
      readdirSync(folder, { recursive: true, withFileTypes: true }).filter((entry) =>
        entry.isFile(),
      ),
    )
    .map(({ parentPath, name }) => join(parentPath, name))
    .filter((file) => /(?<!\.spec)\.(ts|html)$/.test(file))
    .map((file) => ({
      file,
      code: readFileSync(file, 'utf8').replaceAll(
        /\/\*[\s\S]*?\*\/|<!--[\s\S]*?-->|(?<!:)\/\/.*/g,
        '',
      ),
    }));
}

/** Every key in the code, completed if `completedKeys` lists endings, and those of the routes' crumbs. */
function neededKeys(code: string): string[] {
  // The match stops at `$`, so a template such as `ZELBO.forms.errors.${code}` leaves the
  // beginning `ZELBO.forms.errors.`.
  const keys = [...code.matchAll(/\b(?:ZELBO|app\.error|error\.api|form\.field)\.[\w.-]*/g)];
  const crumbs = [...code.matchAll(/\bbreadcrumb: '(\w+)'/g)];
  return [
    ...crumbs.map(([, name]) => `ZELBO.breadcrumb.${name}`),
    ...keys.flatMap(([key]) => {
      // Endings may be listed with or without the last dot. A beginning that is not listed stays
      // as it is, and then shows up as a missing text.
      const beginning = [key, `${key}.`].find((text) => text in completedKeys);
      return beginning ? completedKeys[beginning].map((ending) => beginning + ending) : [key];
    }),
  ];
}

/** "ZELBO." plus a message code of the API. */
const apiKeys = sources('sandbox').flatMap(({ file, code }) =>
  [...code.matchAll(/\b(?:refusal|envelope|Refused)\(([^;]*?)\)/g)]
    .flatMap(([, call]) => [...call.matchAll(/'([a-z_]+(?:\.[a-z_]+)+|bad_configuration)'/g)])
    .map(([, code]) => ({ key: `ZELBO.${code}`, file })),
);

describe('texts', () => {
  it('finds the keys in the code', () => {
    // Double quotes keep `${code}` literal, as it would stand in a source file.
    const code =
      "a('ZELBO.cart.cta.back'); b(`ZELBO.forms.errors.${code}`); c(`ZELBO.odd_${x}`); " +
      "d({ breadcrumb: 'account' });";
    expect(neededKeys(code)).toEqual(
      expect.arrayContaining([
        ...['ZELBO.cart.cta.back', 'ZELBO.forms.errors.required', 'ZELBO.odd_'],
        'ZELBO.breadcrumb.account',
      ]),
    );
    // Guards the pattern itself: if it found nothing, the checks on API keys would pass without
    // checking.
    expect(apiKeys.map(({ key }) => key)).toContain('ZELBO.recaptcha.error.invalid');
  });

  // A bare `ZELBO.` is only the prefix that code puts before a key, so it names no text.
  const siteKeys = sources('core', 'src').flatMap(({ file, code }) =>
    neededKeys(code)
      .filter((key) => key !== 'ZELBO.')
      .map((key) => ({ key, file })),
  );

  it('come from the programme or with the site, in French and in Dutch', () => {
    // Both languages must come from the same pair of files; French in one and Dutch in the other
    // is not enough. An empty text counts as missing.
    const missing = [...siteKeys, ...apiKeys]
      .filter(
        ({ key }) =>
          !(french.get(key) && dutch.get(key)) && !(ownFrench.get(key) && ownDutch.get(key)),
      )
      .map(({ key, file }) => `${key} (${file})`);
    expect([...new Set(missing)]).toEqual([]);
  });

  it('stand in the catalogue if a real programme has them, and only then', () => {
    // Wider than `apiKeys`: a quoted code counts wherever it stands, not only inside certain
    // calls.
    const codes = new Set(
      sources('sandbox').flatMap(({ code }) =>
        [...code.matchAll(/'((?:[a-z_]+\.)+[a-z_]+|bad_configuration|success)'/g)].map(
          ([, code]) => code,
        ),
      ),
    );
    const isKnown = (key: string) => isProgrammeKey(key) || codes.has(key.replace('ZELBO.', ''));
    expect([...french.keys()].filter((key) => !isKnown(key))).toEqual([]);
    expect([...ownFrench.keys()].filter(isProgrammeKey)).toEqual([]);
    // Entries with a star name no single text, so they cannot be looked up.
    expect(programmeKeys.filter((key) => !key.endsWith('*') && !french.has(key))).toEqual([]);
  });

  it('of the site itself are all in use', () => {
    const used = new Set([...siteKeys, ...apiKeys].map(({ key }) => key));
    expect([...ownFrench.keys()].filter((key) => !used.has(key))).toEqual([]);
  });

  it('says the same things in both languages, with the same values filled in', () => {
    // Reduces a text to its key and its values, so `Mon panier ({{totalQuantity}})` leaves the key
    // and `{{totalQuantity}}`. The values are sorted because word order differs between the
    // languages.
    const shape = (texts: Map<string, string>) =>
      [...texts]
        .map(([key, text]) => [key, ...(text.match(/\{\{\s*\w+\s*\}\}/g) ?? []).sort()].join(' '))
        .sort();
    expect(shape(dutch)).toEqual(shape(french));
    expect(shape(ownDutch)).toEqual(shape(ownFrench));
  });

  it('has no key that continues another: the catalogue is nested, so one of them would be lost', () => {
    const keys = [...french.keys(), ...ownFrench.keys()];
    // The added dot limits this to real levels: `cart.title` clashes with `cart.title.short`, but
    // not with `cart.title_short`.
    expect(keys.filter((key) => keys.some((other) => key.startsWith(`${other}.`)))).toEqual([]);
  });
});
