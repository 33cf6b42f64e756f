/*
 * Keeps two pages of documentation in step with the sandbox: one is generated from its routes and
 * compared with the stored file, the other is searched for the code of each module.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { describeApi } from './api-reference';
import { definitions } from './programme-definition';
import { State } from './state';

const INTRODUCTION = `# The programme API

Every request that the site sends, with its answer. \`npm run api-reference\` writes this page from the routes of the sandbox. [What a programme brings](programme.md) explains the rest.

- \`{language}\` is \`fr\` or \`nl\`, \`{key}\` the programme's public key.
- "member" marks requests that need the member's token, as \`Authorization: Bearer …\`. Without a valid one, they answer with status 401 and the message "Invalid JWT Token".
- An envelope is \`{ code: number, message_code: string, message: string, content, errors: [] }\`. A refusal has \`code\` 2 and says why in \`message_code\` and \`message\`.
- Bodies of requests are forms (\`application/x-www-form-urlencoded\`).

`;

it('keeps docs/programme-api.md up to date: "npm run api-reference" writes it', async () => {
  const page = `${INTRODUCTION}${await describeApi()}`;
  // The path starts from this file's folder. A difference fails the test, unless Vitest runs in
  // update mode and rewrites the page.
  await expect(page).toMatchFileSnapshot('../docs/programme-api.md');
}, 180_000);

it('explains every module of the demo programme in docs/programme.md', () => {
  const page = readFileSync('docs/programme.md', 'utf8');
  const modules = Object.keys(definitions.of(new State()).fr.modules);
  // A code counts as explained when it opens a table cell, in backticks. Comparing with an empty
  // list makes a failure name the missing modules.
  expect(modules.filter((code) => !page.includes(`| \`${code}\``))).toEqual([]);
});
