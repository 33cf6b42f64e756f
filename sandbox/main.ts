// Runs the sandbox. With `--site`, it serves the built site too.
import { demoMember } from './demo-member';
import { startServer } from './server';

const server = await startServer({
  port: Number(process.env['SANDBOX_PORT'] ?? 4300),
  site: process.argv.includes('--site') ? 'dist/member-site/browser' : undefined,
});
console.log(`Sandbox: ${server.url}/sandbox/`);
// `npm start` prints this itself, below the address of the site.
if (process.argv.includes('--site')) {
  console.log(`Sign in as ${demoMember.email} with the password ${demoMember.password}`);
}
