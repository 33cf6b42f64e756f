/*
 * Serves the scripts that the site would load from other companies, and a captcha that can be
 * switched between two ways of working. Normally the token route issues a token at once. With the
 * challenge on, it answers `challenge` instead, and a token comes only from the answer route after
 * the right picture is chosen. The switch lives in the sandbox state, so it holds for all requests
 * until it is turned again.
 */
import { readFile } from 'node:fs/promises';
import { captcha, issueCaptchaToken } from '../captcha';
import { field } from '../form';
import { barePage, html } from '../page';
import { Reply, Route } from '../route';

const script = async (...files: string[]): Promise<Reply> => {
  // The reads run side by side, but `Promise.all` keeps the order of the names, so `double.js`
  // comes before `feedback.js` in the joined script. Files are found relative to this module and
  // read again for each request, so an edit shows without a restart.
  const parts = files.map((file) => readFile(new URL(`../outside/${file}`, import.meta.url)));
  return {
    headers: { 'content-type': 'text/javascript; charset=utf-8' },
    rawBody: Buffer.concat(await Promise.all(parts)),
  };
};

/** Empty scripts in place of other companies' scripts, and a working captcha. */
export const routes: Route[] = [
  ...['issue-report.js', 'tag-manager/:container', 'session-recorder.js', 'social-pixel.js'].map(
    (name): Route => ({
      method: 'GET',
      path: `/outside/${name}`,
      handle: () => script('double.js'),
    }),
  ),
  {
    method: 'GET',
    path: '/outside/feedback.js',
    handle: () => script('double.js', 'feedback.js'),
  },
  {
    method: 'GET',
    path: '/outside/analytics/index.php',
    handle: () => script('analytics-opt-out.js'),
  },
  { method: 'GET', path: '/outside/captcha.js', handle: () => script('captcha.js') },
  {
    method: 'POST',
    path: '/outside/captcha/token',
    // The answer holds either `challenge` or `token`, never both.
    handle: (_, state) => ({
      body: captcha.of(state).challenge ? { challenge: true } : { token: issueCaptchaToken(state) },
    }),
  },
  {
    method: 'GET',
    path: '/outside/recaptcha/api2/bframe',
    handle: () =>
      barePage(
        'Captcha',
        html`<form class="soft">
            <h1>Êtes-vous un robot ?<br />Bent u een robot?</h1>
            <p>Cliquez sur l’arbre. – Klik op de boom.</p>
            <p>
              <button value="house" aria-label="maison, huis">🏠</button>
              <button value="tree" aria-label="arbre, boom">🌲</button>
              <button value="boat" aria-label="bateau, boot">⛵</button>
            </p>
            <output></output>
          </form>
          <script src="/sandbox/outside/captcha-challenge.js"></script>`,
      ),
  },
  {
    method: 'GET',
    path: '/outside/captcha-challenge.js',
    handle: () => script('captcha-challenge.js'),
  },
  {
    method: 'POST',
    path: '/outside/captcha/answer',
    // Compares with the `value` of the button on the challenge page; the two must change together.
    handle: ({ body }, state) =>
      field(body, 'answer') === 'tree'
        ? { body: { token: issueCaptchaToken(state) } }
        : { status: 400, body: { error: 'That is no tree.' } },
  },
  {
    method: 'POST',
    path: '/outside/captcha/challenge',
    handle: (_, state) => {
      captcha.of(state).challenge = !captcha.of(state).challenge;
      // 303 makes the browser fetch the sandbox page with GET after the form's POST, so a reload
      // does not turn the switch again.
      return { status: 303, headers: { location: '/sandbox/' } };
    },
  },
];
