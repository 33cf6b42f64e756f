/*
 * Draws three pages for developers: an overview with members, cards and switches, the mails sent
 * so far, and ready-made links for signing in. The pages read the same state as the other routes,
 * so they show what the site has done since the start. Opening the links page also writes to that
 * state, because it issues the links it lists. The forms only post to other routes, which do the
 * switching.
 */
import { captcha } from '../captcha';
import { newCards } from '../cards';
import { demoMember } from '../demo-member';
import { exampleProgrammes, playedExample } from '../example-programmes';
import { issueLink } from '../links';
import { mails } from '../mails';
import { issueToken, Member, memberById, members } from '../members';
import { partners } from '../partners';
import { Html, html, sandboxPage } from '../page';
import { Route } from '../route';
import { State } from '../state';
import { surveys } from '../world/surveys';
import { notice } from './programme';

/** The sandbox's own pages, for developers. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/',
    // Members without an e-mail address are left out of the table, as nobody could sign in with
    // them by e-mail. Each button's text is chosen from the present state and names what a click
    // will do. The empty name in front of the example programmes brings back the demo programme,
    // and the programme being played is shown as text instead of a button.
    handle: (_, state) =>
      sandboxPage(
        'The sandbox',
        html`<p>
            <a href="/fr/login">Sign in on the site</a> as <b>${demoMember.email}</b> with the
            password <b>${demoMember.password}</b>.
          </p>
          <p class="soft">
            The sandbox stands in for every service that the site calls: the programme API, mails,
            the payment page and others. It keeps its data in memory, so a restart resets
            everything.
          </p>
          <section class="card">
            <h2>Members</h2>
            <p>All of them have the password <b>${demoMember.password}</b>.</p>
            <div class="scroll">
              <table>
                ${members
                  .of(state)
                  .filter(({ record }) => record.email)
                  .map(
                    (member) =>
                      html`<tr>
                        <td>${member.record.email ?? ''}</td>
                        <td>${describe(member, state)}</td>
                      </tr>`,
                  )}
              </table>
            </div>
          </section>
          <section class="card">
            <h2>Unregistered cards</h2>
            <p>
              ${newCards
                .of(state)
                .map(
                  ({ number, serial, expired }) =>
                    html`${number} <span class="soft">${serial}${expired ? ', expired' : ''}</span
                      ><br />`,
                )}
            </p>
          </section>
          <form class="card" method="post">
            <h2>Switches</h2>
            <p>
              <button formaction="/sandbox/outside/captcha/challenge">
                ${captcha.of(state).challenge ? 'Switch the captcha challenge off' : 'Switch the captcha challenge on'}
              </button>
            </p>
            <p>
              <button formaction="/sandbox/notice">
                ${notice.of(state).isPosted ? 'Remove the notice to all members' : 'Post a notice to all members'}
              </button>
            </p>
          </form>
          <form class="card" method="post" action="/sandbox/programme">
            <h2>Programmes</h2>
            <p class="soft">Switches the site to another programme. Reload the site afterwards.</p>
            ${Object.entries({ '': { describe: 'The demo programme' }, ...exampleProgrammes }).map(
              ([name, { describe }]) =>
                isPlayed(name, state)
                  ? html`<p>Now: <b>${describe}</b></p>`
                  : html`<p><button name="name" value="${name}">${describe}</button></p>`,
            )}
          </form>`,
      ),
  },
  {
    method: 'GET',
    path: '/mails',
    // `toReversed` copies the list, so the newest mail comes first here while the stored order
    // stays as it was.
    handle: (_, state) =>
      sandboxPage(
        'Mails',
        html`${mails.of(state).length ? undefined : html`<p class="soft">None so far.</p>`}
        ${mails
          .of(state)
          .toReversed()
          .map(
            ({ to, from, subject, text, link, sentAt }) =>
              html`<article class="card">
                <h2>${subject}</h2>
                <p class="soft">
                  To ${to}${from && `, from ${from}`}, ${sentAt.toLocaleTimeString('en-GB')}
                </p>
                <pre>${text}</pre>
                ${link && html`<p><a class="button" href="${link.path}">${link.label}</a></p>`}
              </article>`,
          )}`,
      ),
  },
  {
    method: 'GET',
    path: '/links',
    // Every path is offered twice, behind `/fr` and `/nl`, with the same issued link in both.
    // Following one language may therefore affect the other.
    handle: (_, state) =>
      sandboxPage(
        'Sign-in links',
        html`<p class="soft">
            Links from mails, text messages and other sites. Reload the page for new ones.
          </p>
          <div class="card scroll">
            <table>
              ${links(state).map(
                ([name, path]) =>
                  html`<tr>
                    <td>${name}</td>
                    <td><a href="/fr${path}">French</a></td>
                    <td><a href="/nl${path}">Dutch</a></td>
                  </tr>`,
              )}
            </table>
          </div>`,
      ),
  },
];

/**
 * The demo programme has no name in the state. The empty string takes its place, which matches the
 * empty key in the list of programmes.
 */
const isPlayed = (name: string, state: State) => (playedExample.of(state).name ?? '') === name;

/**
 * Sums up a member in one phrase. The first case that fits wins, so a member with an expired card
 * and a survey is described by the card alone. A test member should therefore have one peculiarity
 * at most, or the table hides the others.
 */
function describe(member: Member, state: State): Html | string {
  if (member.card) {
    // Any value other than `expired` reads as a card that is about to expire.
    return member.card === 'expired' ? 'card has expired' : 'card is about to expire';
  }
  if (member.refused) {
    return 'no longer belongs to the programme';
  }
  if (member.unconfirmed) {
    return 'has not confirmed the e-mail address yet';
  }
  // An empty list of terms counts as nothing to accept.
  if (member.terms?.length) {
    return 'has new terms to accept';
  }
  if (member.isEditor) {
    return 'edits the programme’s texts on the site';
  }
  const survey = surveys.of(state).get(member.record.id)?.survey;
  if (survey) {
    return survey.type === 'hint' ? 'looks for hints on the pages' : 'is asked for an opinion';
  }
  // Null means that the member has not answered the newsletter question yet. Both 0 and 1 are
  // answers and lead to `nothing special`.
  return member.record.optIn === null ? 'signs in for the first time' : 'nothing special';
}

/** Names with paths below the language. */
function links(state: State): [string, string][] {
  // Most links belong to the first member of the list, so the list must not be empty and its order
  // decides whom they sign in.
  const { id } = members.of(state)[0].record;
  // There may be no member with this role; the three teaser links are then left out.
  const teaser = members.of(state).find(({ record }) => record.roles?.includes('ROLE_TEASER'));
  // The cast holds because the id was just taken from the list of members.
  const member = memberById(id, state) as Member;
  // Issues a new token at each call. The claims produce the special cases: an `exp` of 1, read as
  // seconds since the Unix epoch, is long past, so that link arrives expired.
  const autologin = (claims?: Record<string, unknown>) =>
    `/autologin/${issueToken(member, claims)}/${id}`;
  // Issued once and used for two rows, the plain newsletter link and the one that goes on to a
  // partner. The row for an expired newsletter needs no issued link: the word in its address leads
  // to no member, which the site is told in the same way as an expired link.
  const newsletter = `/newsletter_redirect/${issueLink('newsletter', id, state)}`;
  // Undefined when no unregistered card is left, and the registration link then disappears from
  // the list.
  const [card] = newCards.of(state);
  // The paths start below the language, since the page puts `/fr` or `/nl` in front. The cast is
  // needed because the rows built in the spreads are typed as plain lists of strings, so a new row
  // must keep to a name followed by a path.
  return [
    ['Autologin', autologin()],
    ['Autologin, to the account', `${autologin()}?state=account.list`],
    ['Autologin, expired', autologin({ exp: 1 })],
    ['Autologin, first connection', autologin({ need_info_first_connexion: true })],
    ['Autologin, refused by the insurer', autologin({ external_state: false })],
    ['Autologin, refused for another reason', autologin({ other_state: false })],
    ['One-time link', `/otp_redirect/${issueLink('one-time', id, state)}`],
    ['Newsletter', newsletter],
    ['Newsletter, to a partner', `${newsletter}/${partners[0].slug}`],
    ['Newsletter, expired', '/newsletter_redirect/expired'],
    [
      'Partner preview',
      `/partner-preview/${issueLink('partner-preview', 'grand-bazar-du-canal', state)}`,
    ],
    ['Magic link', `/simple-login/${issueLink('magic-link', id, state)}`],
    ['New password', `/forgot-password/${issueLink('password', id, state)}`],
    ...(card
      ? [
          [
            'Registration',
            `/smooth-register/${issueLink('smooth-registration', card.number, state)}`,
          ],
        ]
      : []),
    ...(teaser
      ? ['home', 'partner', 'category'].map((target) => [
          `Teaser, to the ${target}`,
          `/teaser/${issueLink('teaser', teaser.record.id, state)}/${target}`,
        ])
      : []),
  ] as [string, string][];
}
