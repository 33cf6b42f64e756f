import eslint from '@eslint/js';
import angular from 'angular-eslint';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import importX from 'eslint-plugin-import-x';
import { readdirSync } from 'node:fs';
import tseslint from 'typescript-eslint';

const rooms = readdirSync('core', { withFileTypes: true })
  .filter((entry) => entry.isDirectory())
  .map((entry) => entry.name);

export default tseslint.config(
  { ignores: ['dist/', '.angular/', 'out-tsc/', 'test-results/'] },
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
            // A room uses other rooms through services, actions and selectors, not their screens. The
            // icon is no screen: everybody draws it.
            ...rooms.map((room) => ({
              target: `./core/${room}`,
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
    // The one place that knows every room's screens, and fetches them.
    files: ['core/startup/templates.ts'],
    rules: { 'import-x/no-restricted-paths': 'off' },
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
    // A fixture that needs no other must still be written with an empty pattern.
    files: ['e2e/fixtures.ts'],
    rules: { 'no-empty-pattern': 'off' },
  },
  {
    // Unused names fail here too; the rest of the scripts is plain Node.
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
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
);
