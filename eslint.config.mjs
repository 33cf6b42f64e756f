/*
 * Builds the lint rules for the whole repository: which files are checked, with which rule sets,
 * and which imports and browser functions are refused where. The list of rooms drives the import
 * rules. It is first compared with the folders in `core`, then turned into zones that refuse
 * imports from higher rooms, so its order is the architecture itself. Loading stops with an error
 * when a folder has no place in the list, and then nothing is linted at all.
 */
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import importX from 'eslint-plugin-import-x';
import { readdirSync } from 'node:fs';
import tseslint from 'typescript-eslint';

/**
 * The rooms of the platform, bottom-up. A room may import only from rooms before it, types
 * included. To act on a higher room, it offers an action, a stream or a token.
 */
const layers = [
  ...['native', 'programme', 'device', 'events', 'api', 'addresses', 'languages', 'texts'],
  ...['screens', 'errors', 'forms', 'session', 'consent', 'editors', 'opt-ins'],
  ...['cart', 'points', 'shop', 'partners', 'checkout', 'orders', 'account', 'registration'],
  ...['places', 'surveys', 'content', 'language-change', 'header', 'shell', 'startup'],
];
/**
 * The path is relative to the working directory, so the linter has to start in the root of the
 * repository. Every name in `core` counts, a plain file too. `samples` has no layer: the zones
 * between layers name it neither as importer nor as source. The comparison goes one way: a listed
 * room without a folder is not noticed.
 */
const unknownRooms = readdirSync('core').filter((room) => ![...layers, 'samples'].includes(room));
// A room without a layer would be the target of no zone, so its imports would pass unchecked;
// hence the error instead of a warning. A new folder `core/vouchers` gives "Give these rooms a
// layer: vouchers". Its place in the list is after the rooms it imports from and before those that
// import from it.
if (unknownRooms.length) throw new Error(`Give these rooms a layer: ${unknownRooms}`);

/**
 * Functions of the page that a browser of `.browserslistrc` lacks. The compiler refuses those of the
 * language.
 */
const youngFunctions = [
  ...['checkVisibility', 'requestIdleCallback', 'scrollIntoViewIfNeeded', 'startViewTransition'],
  ...['showPopover', 'hidePopover', 'togglePopover', 'moveBefore'],
];
/**
 * Shared by the rules for globals and for properties. The property rule goes by name, whatever the
 * object, so a method of our own called `showPopover` would be refused too. `requestIdleCallback`
 * needs both rules: one catches the bare call, the other `window.requestIdleCallback`.
 */
const tooYoung = 'Some browsers of .browserslistrc lack it.';

export default tseslint.config(
  { ignores: ['dist/', '.angular/', 'out-tsc/', 'test-results/', 'phone/'] },
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, ...tseslint.configs.recommended],
    plugins: { 'import-x': importX },
    settings: {
      'import-x/resolver-next': [createTypeScriptImportResolver({ project: 'tsconfig.app.json' })],
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts'] },
    },
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-non-null-assertion': 'error',
      'import-x/no-cycle': ['error', { ignoreExternal: true }],
      'import-x/no-restricted-paths': [
        'error',
        {
          zones: [
            { target: './core', from: './src', message: 'The platform knows no client.' },
            { target: ['./core', './src'], from: ['./sandbox', './e2e'] },
            // Tests may import from higher rooms.
            ...layers.slice(0, -1).map((room, layer) => ({
              target: `./core/${room}/**/!(*.spec|*.testing).ts`,
              from: layers.slice(layer + 1).map((above) => `./core/${above}/**/*`),
              message: `"${room}" lies below.`,
            })),
            // Rooms share services, actions and selectors, not screens. The icon is an exception.
            ...layers.slice(0, -1).map((room) => ({
              target: `./core/${room}/**/!(*.spec).ts`,
              from: `./core/!(${room})/**/!(icon).component.ts`,
            })),
          ],
        },
      ],
    },
  },
  {
    files: ['src/**/*.ts', 'core/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
  },
  {
    files: ['src/**/*.ts', 'core/**/*.ts'],
    rules: {
      'no-restricted-globals': ['error', { name: 'requestIdleCallback', message: tooYoung }],
      'no-restricted-properties': [
        'error',
        ...youngFunctions.map((property) => ({ property, message: tooYoung })),
        { object: 'AbortSignal', property: 'any', message: tooYoung },
      ],
    },
  },
  {
    files: ['src/**/*.ts', 'core/**/*.ts'],
    ignores: [
      '**/*.spec.ts',
      'core/api/programme-api.ts',
      'core/screens/links/page-link.directive.ts',
    ],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          name: '@angular/common',
          importNames: ['CurrencyPipe', 'DatePipe', 'DecimalPipe', 'PercentPipe', 'formatDate'],
          message:
            'The first visit would fetch it, wherever it is used: see core/forms/day.pipe.ts and core/texts.',
        },
        {
          name: '@angular/common/http',
          importNames: ['HttpClient'],
          message: 'ProgrammeApi checks the answers.',
        },
        {
          name: '@angular/router',
          importNames: ['RouterLink'],
          message: 'PageLinkDirective hides links to pages that the programme has closed.',
        },
      ],
    },
  },
  {
    files: ['core/**/*.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        { patterns: [{ group: ['@core/*'], message: 'Inside core, import by relative path.' }] },
      ],
    },
  },
  {
    files: ['sandbox/**/*.ts'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              group: ['**/core/**', '@core/*', '**/src/**'],
              allowTypeImports: true,
              message: 'The sandbox is the other side of the contract: it shares types alone.',
            },
          ],
        },
      ],
    },
  },
  {
    // Playwright requires the empty pattern for fixtures without dependencies.
    files: ['e2e/fixtures.ts'],
    rules: { 'no-empty-pattern': 'off' },
  },
  {
    files: ['e2e/**/*.spec.ts'],
    rules: {
      'no-restricted-properties': [
        'error',
        { property: 'count', message: 'It does not wait: use `countOf`.' },
      ],
    },
  },
  {
    // Build scripts: plain Node
    files: ['**/*.mjs'],
    extends: [eslint.configs.recommended],
    languageOptions: {
      globals: Object.fromEntries(
        ['console', 'fetch', 'performance', 'process', 'setTimeout', 'URL'].map((name) => [
          name,
          'readonly',
        ]),
      ),
    },
  },
  {
    // Must run in old browsers.
    files: ['public/**/*.js'],
    extends: [eslint.configs.recommended],
    languageOptions: {
      ecmaVersion: 5,
      sourceType: 'script',
      globals: { document: 'readonly', location: 'readonly', XMLHttpRequest: 'readonly' },
    },
    rules: { 'no-unused-vars': ['error', { caughtErrors: 'none' }] },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      // `coreText` fills the element.
      '@angular-eslint/template/elements-content': ['error', { allowList: ['coreText'] }],
    },
  },
);
