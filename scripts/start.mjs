// `npm start`: runs the sandbox and the site, and rebuilds both on change.
import { spawn } from 'node:child_process';
import { ensureInstalled } from './install.mjs';

const sitePort = process.env.SITE_PORT ?? '4200';
const site = `http://localhost:${sitePort}/`;

ensureInstalled();

const run = (...args) => spawn(process.execPath, args, { stdio: ['ignore', 'inherit', 'inherit'] });
const programs = [
  // The sandbox looks up its routes while it runs, so tsx cannot follow them as imports.
  run(
    'node_modules/tsx/dist/cli.mjs',
    'watch',
    '--clear-screen=false',
    '--include=sandbox/routes/*.ts',
    'sandbox/main.ts',
  ),
  run('node_modules/@angular/cli/bin/ng.js', 'serve', '--port', sitePort),
];

let ending = false;
function end(code) {
  if (!ending) {
    ending = true;
    process.exitCode = code;
    programs.forEach((program) => program.kill());
  }
}
process.on('SIGINT', () => end(0));
process.on('SIGTERM', () => end(0));
// The site is useless without either program.
programs.forEach((program) => program.on('exit', (code) => end(code ?? 1)));

/** Undefined while nothing answers. */
const read = (address) =>
  fetch(address).then(
    (reply) => (reply.ok ? reply.json() : undefined),
    () => undefined,
  );
const isUp = () =>
  fetch(site).then(
    (reply) => reply.ok,
    () => false,
  );
// Both requests pass the site's proxy, so both programs are up.
let sandbox;
while (!ending && !((await isUp()) && (sandbox = await read(`${site}sandbox/health`)))) {
  await new Promise((resolve) => setTimeout(resolve, 250));
}
if (!ending) {
  const { email, password } = sandbox.demoMember;
  console.log(`
The member site is at ${site} (Ctrl-C ends it)
Sign in as ${email} with the password ${password}
More members, mails and switches: ${site}sandbox/
`);
}
