/*
 * Plays both sides of a single sign-on: the API that the client calls and the identity provider's
 * own pages. The client first asks for a login URL, the visitor signs in on that page, and the
 * browser returns to the callback with a code. `/sso/auth` then exchanges the code for a token.
 * State, nonce and callback address travel through the whole exchange and must come back
 * unchanged.
 */
import { api, envelope, refusal } from '../api';
import { field } from '../form';
import { exchangeCode, identities, issueCode } from '../identity';
import { issueToken, memberByEmail, members } from '../members';
import { barePage, Html, html } from '../page';
import { Fields, Reply, Route } from '../route';

/** The only page that the provider redirects to. */
function isCallback(address: string | undefined): address is string {
  const url = URL.canParse(address ?? '') ? new URL(address ?? '') : undefined;
  return (
    url?.pathname === '/fr/oauth/callback' && ['localhost', '127.0.0.1'].includes(url.hostname)
  );
}

export const routes: Route[] = [
  api('POST', '/sso/get_login_url', ({ body }) => {
    const redirectUri = field(body, 'redirectUri');
    const state = field(body, 'state');
    const nonce = field(body, 'nonce');
    if (!isCallback(redirectUri) || !state || !nonce) {
      return refusal(400, 'bad_configuration');
    }
    const url = new URL('/sandbox/identity/sign-in', redirectUri);
    url.search = new URLSearchParams({ state, nonce, redirect_uri: redirectUri }).toString();
    return envelope({ url: url.href });
  }),
  api('POST', '/sso/auth', ({ body }, state) => {
    const authorization = exchangeCode(field(body, 'code') ?? '', state);
    // The client must repeat the three values that were stored with the code, which ties the code
    // to the sign-in that the client began.
    const isSame = (['state', 'nonce', 'redirectUri'] as const).every(
      (name) => authorization?.[name] === field(body, name),
    );
    // The test for a missing authorization is needed as well: if the body lacks the three fields
    // too, undefined equals undefined and `isSame` is true.
    if (!authorization || !isSame) {
      return refusal(400, 'user.error.link_expired');
    }
    const member = memberByEmail(authorization.email, state);
    // Someone can have an identity without being a member. The reply then has a null user and the
    // identity's own answer, which is spread last and so replaces fields of the same name.
    const answer = identities.of(state).get(authorization.email)?.answer;
    return envelope({
      token: issueToken(member),
      user: member?.record ?? null,
      ...(member ? undefined : answer),
    });
  }),
  api('POST', '/sso/get_logout_url', () => envelope({ url: '/sandbox/identity/sign-out' })),
  api('POST', '/sso/logout', () => envelope(null)),

  {
    method: 'GET',
    path: '/identity/sign-in',
    handle: ({ query }, state) => {
      const known = [...identities.of(state)].map(
        ([email, { describe }]) => html`<li>${email}: ${describe}</li>`,
      );
      return signInPage(
        query,
        html`<ul class="soft">
          ${known}
        </ul>`,
      );
    },
  },
  {
    method: 'POST',
    path: '/identity/sign-in',
    handle: ({ body, query }, state) => {
      const redirectUri = field(query, 'redirect_uri');
      // The address is checked again because it now comes from this page's query, and the redirect
      // below is built from it.
      if (!isCallback(redirectUri)) {
        return { status: 400, body: { error: 'This site is not registered with Odalie.' } };
      }
      const sentState = field(query, 'state') ?? '';
      // Success and cancellation both return the state, so the client can match either to its
      // request. Status 303 makes the browser follow the form's POST with a GET.
      const back = (answer: Record<string, string>): Reply => ({
        status: 303,
        headers: {
          location: `${redirectUri}?${new URLSearchParams({ ...answer, state: sentState })}`,
        },
      });
      // Cancelling is handled before the credentials are read, as that button submits the form
      // without validation.
      if (field(body, 'cancel')) {
        return back({ error: 'access_denied' });
      }
      const email = field(body, 'email')?.trim().toLowerCase() ?? '';
      const member = memberByEmail(email, state);
      // An identity that is not a member has no password of its own and uses that of the first
      // member. An address known to neither list is turned away, even with that password.
      const password = member?.password ?? members.of(state)[0].password;
      if (!(member ?? identities.of(state).has(email)) || field(body, 'password') !== password) {
        return signInPage(query, html`<p role="alert"><b>This is not right. Try again.</b></p>`);
      }
      const nonce = field(query, 'nonce') ?? '';
      return back({ code: issueCode({ email, state: sentState, nonce, redirectUri }, state) });
    },
  },
  {
    method: 'GET',
    path: '/identity/sign-out',
    handle: () =>
      barePage(
        'Odalie ID',
        html`<main class="card narrow">
          <h1>Odalie ID</h1>
          <p>Vous êtes déconnecté. – U bent afgemeld.</p>
          <p><a href="/">Club Odalie</a></p>
        </main>`,
      ),
  },
];

/** The identity provider's page. */
function signInPage(query: Fields, note: Html): Reply {
  // The form posts back with the query it was opened with. Without it, the POST would lack the
  // callback, state and nonce, also after a failed attempt.
  const address = new URLSearchParams(query as Record<string, string>);
  return barePage(
    'Odalie ID',
    html`<main class="card narrow">
      <h1>Odalie ID</h1>
      <p>Connectez-vous au Club Odalie. – Meld u aan bij Club Odalie.</p>
      ${note}
      <form method="post" action="/sandbox/identity/sign-in?${address.toString()}">
        <label for="email">E-mail</label>
        <input id="email" name="email" type="email" autocomplete="username" required />
        <label for="password">Mot de passe – Wachtwoord</label>
        <input
          id="password"
          name="password"
          type="password"
          autocomplete="current-password"
          required
        />
        <p>
          <button>Continuer – Verder</button>
          <button name="cancel" value="1" formnovalidate>Annuler – Annuleren</button>
        </p>
      </form>
    </main>`,
  );
}
