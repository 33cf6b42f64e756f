// `npm start`: the sandbox and the site, both rebuilt on change. Needs nothing but Node and git.
import { spawn } from 'node:child_process';
import { ensureInstalled } from './install.mjs';

const sitePort = process.env.SITE_PORT ?? '4200';
const site = `http://localhost:${sitePort}/`;

ensureInstalled();

const run = (...args) => spawn(process.execPath, args, { stdio: ['ignore', 'inherit', 'inherit'] });
const programs = [
  // A new file of routes or texts is imported by nobody yet: `--include` notices it all the same.
  run(
    'node_modules/tsx/dist/cli.mjs',
    'watch',
    '--clear-screen=false',
    '--include=sandbox/{routes,texts}/*.ts',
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
// One without the other is no site.
programs.forEach((program) => program.on('exit', (code) => end(code ?? 1)));

const answers = (address) =>
  fetch(address).then(
    (reply) => reply.ok,
    () => false,
  );
// The site's own proxy shows the sandbox, so this asks for both.
while (!ending && !((await answers(site)) && (await answers(`${site}sandbox/health`)))) {
  await new Promise((resolve) => setTimeout(resolve, 250));
}
if (!ending) {
  console.log(`\nThe member site is at ${site} (Ctrl-C ends it)\n`);
}
