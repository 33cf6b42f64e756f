/*
 * Checks what the opt-in service sends and how its queue behaves. The first two tables compare
 * path and body, for direct saves and for saves that read the stored list first. The block after
 * them follows the queue through failure, timeout, answers without a member and the end of a
 * session. The last test reads both shapes of the broker's list. Sign-in comes before the saves in
 * the queue tests, because a change of token empties the queue.
 */
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { OtpRedirectSuccess } from '../session/login.actions';
import { LogoutSuccess } from '../session/logout.actions';
import { sentRequest, startSession } from '../session/session.testing';
import { OptInService } from './opt-in.service';

/**
 * Looked up at each call, since every test has its own injector.
 */
const service = () => TestBed.inject(OptInService);

// The address is trimmed, put in lower case and encoded; an empty one leaves the field out.
// Accepting everything posts an empty object, which still gains the key, while declining posts
// null and has no body.
it.each<[what: string, ask: () => Observable<unknown>, path: string, body: string | null]>([
  [
    'an accepted newsletter',
    () => service().updateOptIn(1, ' Anna@Example.com'),
    'user/set_optin',
    'opt_in=1&email=anna%40example.com&',
  ],
  ['a no', () => service().updateOptIn(0, ''), 'user/set_optin', 'opt_in=0&'],
  ['a yes to everything', () => service().acceptAllOptIns(null), 'optins/accept-all', ''],
  ['a no to everything', () => service().declineAllOptIns(), 'optins/decline-all', null],
])('sends %s', (_, ask, path, body) =>
  expect(sentRequest(ask)).toEqual([
    `POST /fr/sample-key/${path}`,
    body === null ? null : `${body}apikey=sample-key`,
  ]),
);

// Changes replace stored entries with the same key. In the first row 9 turns from false to true, 7
// and 8 drop out, and the accepted ids 4 and 9 are numbered 0 and 1 without a gap. The broker's
// list also sends a stored false, so B2 goes out, and only the unanswered C3 is left out.
it.each<
  [what: string, ask: () => Observable<unknown>, path: string, stored: object[], body: string]
>([
  [
    'a yes, and what was refused meanwhile',
    () => service().updateDynamicOptIns([{ id: 9, accepted: true }]),
    'optins/user',
    [
      { id: 4, accepted: true },
      { id: 7, accepted: false },
      { id: 8, accepted: null },
      { id: 9, accepted: false },
    ],
    'optins%5B0%5D=4&optins%5B1%5D=9&',
  ],
  [
    'an empty list if nothing is accepted',
    () => service().updateDynamicOptIns([{ id: 4, accepted: false }]),
    'optins/user',
    [{ id: 4, accepted: true }],
    '',
  ],
  [
    'each answer to the broker',
    () => service().updatePointOfContactOptIns('BRK', [{ code: 'A1', was_accepted: true }]),
    'optins/poc',
    [
      { code: 'A1', was_accepted: null },
      { code: 'B2', was_accepted: false },
      { code: 'C3', was_accepted: null },
    ],
    'poc_opt_in_A1=true&poc_opt_in_B2=false&',
  ],
])('sends %s, with the other answers as they are stored now', (_, ask, path, stored, body) => {
  const { network, store } = startSession([]);
  store.dispatch(OtpRedirectSuccess({ jwt: 'token', user: { id: 1 }, state: null, data: {} }));
  ask().subscribe();
  network.expectOne(({ method }) => method === 'GET').flush({ content: stored });
  // This request exists only once the list above is answered, because the merge needs the stored
  // entries.
  const { request } = network.expectOne(({ method }) => method === 'POST');
  expect(request.url).toMatch(new RegExp(`/fr/sample-key/${path}$`));
  expect(request.body).toBe(`${body}apikey=sample-key`);
});

describe('saving consents', () => {
  const start = () => {
    const session = startSession([]);
    const signIn = (id: number) =>
      session.store.dispatch(
        OtpRedirectSuccess({ jwt: `token-${id}`, user: { id }, state: null, data: {} }),
      );
    signIn(1);
    // Matching takes requests off the controller, so each call returns just those sent since the
    // last one.
    const leaving = () => session.network.match(() => true);
    const failed = vi.fn();
    const answer = (value: 0 | 1) => service().updateOptIn(value).subscribe({ error: failed });
    return { ...session, answer, failed, leaving, signIn };
  };

  it('sends one save after the other, and updates the member record', () => {
    const { answer, failed, leaving, user } = start();
    answer(1);
    answer(0);
    // Both saves are queued, but the second is not subscribed to until the first ends.
    const [yes, ...others] = leaving();
    expect(others).toEqual([]);
    expect(service().isSaving()).toBe(true);
    // The caller hears the error, while the queue sees a normal end and goes on to the next save.
    yes.flush(null, { status: 503, statusText: 'Busy' });
    expect(failed).toHaveBeenCalledOnce();

    const [no] = leaving();
    expect(no.request.body).toContain('opt_in=0');
    no.flush({ content: { id: 1, optIn: 0 } });
    expect(user().user).toEqual({ id: 1, optIn: 0 });
    expect(service().isSaving()).toBe(false);
  });

  it('continues after a save that times out', () => {
    vi.useFakeTimers();
    try {
      const { answer, failed, leaving } = start();
      answer(1);
      answer(0);
      // Removes the first request from the controller, so the one counted below can only be the
      // second.
      leaving();
      // Equals the service's timeout. It runs from the moment a save is sent, so the second save
      // gets its own thirty seconds.
      vi.advanceTimersByTime(30_000);
      expect(failed).toHaveBeenCalledOnce();
      expect(leaving()).toHaveLength(1);
    } finally {
      // A fake clock left in place would stop the timers of later tests.
      vi.useRealTimers();
    }
  });

  // A refusal reaches the caller as an error and loads nothing. The other two answers count as
  // saved, so the member is fetched again. In no case does the stored record change from the
  // answer itself.
  it.each([
    [{ code: 2, content: { email: 'already_exist' } }, 1, []],
    // Saved: the record is loaded instead.
    [{ code: 1 }, 0, ['[User] Get User']],
    [null, 0, ['[User] Get User']],
  ])('takes no answer without a member for one: %j', (body, failures, actions) => {
    const { answer, failed, heard, leaving, user } = start();
    answer(1);
    heard();
    leaving()[0].flush(body);
    expect(failed).toHaveBeenCalledTimes(failures);
    expect(heard()).toEqual(actions);
    expect(user().user).toEqual({ id: 1 });
  });

  it('drops pending saves at the end of the session', () => {
    const { answer, leaving, signIn, store } = start();
    answer(1);
    answer(0);
    const [first] = leaving();
    store.dispatch(LogoutSuccess());
    signIn(2);
    expect(first.cancelled).toBe(true);
    expect(leaving()).toEqual([]);
    // Cancelling the first save lowers the count from 2 to 1. The second never started and so
    // never lowers it; the reset on the token change brings it to 0.
    expect(service().isSaving()).toBe(false);
    answer(1);
    expect(leaving()).toHaveLength(1);
  });
});

// Each row wraps its list once more, because `it.each` spreads a row into arguments: first a list
// with one question, then an empty one. The empty list must be accepted as an answer, not taken
// for an unreadable one.
it.each([[[{ code: 'A1', label: 'Mail', was_accepted: null }]], [[]]])(
  'the broker’s questions come with and without an envelope: %j',
  (list) => {
    const { network, store } = startSession([]);
    store.dispatch(OtpRedirectSuccess({ jwt: 'token', user: { id: 1 }, state: null, data: {} }));
    const heard = vi.fn();
    for (const body of [list, { content: list }]) {
      service().listPointOfContactOptIns('BRK-1').subscribe(heard);
      const call = network.expectOne(({ url }) => url.endsWith('/optins/poc'));
      expect(call.request.params.get('poc-internal-id')).toBe('BRK-1');
      call.flush(body);
      expect(heard).toHaveBeenLastCalledWith(list);
    }
  },
);
