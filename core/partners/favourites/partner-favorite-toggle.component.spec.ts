/*
 * Tests the heart through a small subclass that exposes its protected state and its toggle. `open`
 * starts a session, creates two hearts for the same partner and returns helpers to answer requests
 * and count tracking events. The two hearts hold separate records, so whatever they agree on must
 * come from the shared `FavoriteService`. The cases cover double taps, refusals, failures, logout
 * and previews.
 */
import { ChangeDetectionStrategy, Component, inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import type { ApiAnswer } from '../../api/api-answer';
import { LoginCheckFailure, LoginCheckSuccess } from '../../session/login.actions';
import { LogoutSuccess } from '../../session/logout.actions';
import { memberToken, settle, startSession } from '../../session/session.testing';
import { FavoriteService, type MarkedPartner } from './favorite.service';
import { DefaultPartnerFavoriteToggleComponent } from './partner-favorite-toggle.component';

/** Makes the protected members testable. */
@Component({ selector: 'app-heart', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class HeartComponent extends DefaultPartnerFavoriteToggleComponent {
  /**
   * In this order: favourite, request running, message. The expectations below compare the whole
   * triple.
   */
  readonly state = () => [this.isFavorite(), this.isSubmitting(), this.errorMessage()];
  readonly press = (action: 'add' | 'remove') => this.toggleFavorite(action);
}

describe('DefaultPartnerFavoriteToggleComponent', () => {
  // With `preview` set, the session starts as a preview without a member; otherwise a member is
  // logged in.
  async function open(preview = false) {
    const partner: MarkedPartner = { id: 7, slug: 'noordwind', name: 'Noordwind' };
    const { actions, network, store } = startSession([]);
    store.dispatch(
      preview ? LoginCheckFailure(true) : LoginCheckSuccess({ token: memberToken(), user: null }),
    );
    const create = (record: MarkedPartner) => {
      const fixture = TestBed.createComponent(HeartComponent, {
        bindings: [inputBinding('partner', () => record)],
      });
      fixture.detectChanges();
      return fixture.componentInstance;
    };
    const heart = create(partner);
    return {
      heart,
      /** A heart in another list, with a record of its own */
      other: create({ ...partner }),
      partner,
      store,
      network,
      tracked: () => actions.filter(({ type }) => type === '[Tracking] Send Track').length,
      // Waits for the request to go out before answering it. `expectOne` also fails if a double
      // tap has sent two.
      answer: async (action: string, body: ApiAnswer | null, status = 200) => {
        await settle();
        network
          .expectOne(({ url }) => url.endsWith(`/user/favoris/${action}`))
          .flush(body, { status, statusText: 'x' });
      },
    };
  }

  it('sends one request for a double click and updates every heart of the partner', async () => {
    // Only `performance.now()` is faked, so the time between taps is under control while real
    // timers keep working for `settle()`.
    vi.useFakeTimers({ toFake: ['performance'] });
    onTestFinished(() => void vi.useRealTimers());
    const { answer, heart, other, partner, store, tracked } = await open();
    heart.press('add');
    heart.press('add');
    expect([heart.state(), tracked()]).toEqual([[false, true, null], 1]);
    await answer('add', { code: 1 });
    expect([heart.state(), other.state()]).toEqual([
      [true, false, null],
      [true, false, null],
    ]);
    const { favorites$ } = TestBed.inject(FavoriteService);
    expect(favorites$.value).toEqual([{ ...partner, is_favorite: true }]);
    // The second tap may come after the answer.
    heart.press('remove');
    // No time has passed since the answer, so this press falls within the 500 ms of a double tap
    // and is ignored.
    expect(heart.state()).toEqual([true, false, null]);

    // 600 ms is past that limit, so the next press counts.
    vi.advanceTimersByTime(600);
    heart.press('remove');
    await answer('remove', { code: 1 });
    expect([other.state()[0], favorites$.value]).toEqual([false, []]);

    // The time of the last change belongs to each heart. This one hasn't changed anything itself,
    // so its press counts at once, although the partner has just been removed through the first
    // heart.
    other.press('add');
    await answer('add', { code: 1 });
    expect(heart.state()[0]).toBe(true);
    // Logging out clears the kept changes, and the heart falls back to its record, which has no
    // `is_favorite`.
    store.dispatch(LogoutSuccess());
    expect(heart.state()[0]).toBe(false);
  });

  // A refusal arrives with status 200 and code 2, a failure with status 500 and no body. The code
  // in a refusal's message is expected back as a key under `ZELBO`, which the test defines;
  // without one the general message appears.
  it.each<[string, ApiAnswer | null, number, string]>([
    [
      'a refusal',
      { code: 2, message: 'partner.error.unknown' },
      200,
      'ZELBO.partner.error.unknown',
    ],
    ['a refusal without a word', { code: 2, message: '' }, 200, 'app.error.ws_unknown'],
    ['a failure', null, 500, 'app.error.ws_unknown'],
  ])('keeps its state and shows a message after %s', async (_, body, status, message) => {
    const { answer, heart } = await open();
    const texts = { ZELBO: { partner: { error: { unknown: 'Partenaire inconnu' } } } };
    TestBed.inject(TranslateService).setTranslation('fr', texts);
    TestBed.inject(TranslateService).use('fr');
    heart.press('add');
    await answer('add', body, status);
    expect(heart.state()).toEqual([false, false, message]);
  });

  it('sends nothing in a preview', async () => {
    const { heart, network, tracked } = await open(true);
    heart.press('add');
    await settle();
    // Matches every request, so nothing at all may have been sent.
    network.expectNone(() => true);
    expect([heart.state(), tracked()]).toEqual([[false, false, null], 0]);
  });
});
