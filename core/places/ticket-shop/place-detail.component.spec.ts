/*
 * Tests the place page through a real route, with the dialogs and alerts replaced by mocks. Each
 * test opens a place, answers its HTTP request by hand and drives the page through a small
 * subclass. Cart edits are read from the recorded store actions, and the tests dispatch their
 * success or failure themselves, which lets them decide what happens while an edit is still
 * running.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import type { Action } from '@ngrx/store';
import {
  EditVensaCart,
  EditVensaCartFailure,
  EditVensaCartSuccess,
} from '../../cart/vensa-cart.actions';
import { SendTrack } from '../../events/tracking.actions';
import { VENSA_CART_ARTICLE_MOCK, VENSA_CART_CONTENT_MOCK } from '../../samples/vensa.samples';
import { AlertService } from '../../screens/alerts/alert.service';
import { OpenedScreen } from '../../screens/opened-screen';
import { TemplateService } from '../../screens/template.service';
import { LoginCheckSuccess } from '../../session/login.actions';
import { startSession } from '../../session/session.testing';
import type { VensaArticle, VensaArticlePrice } from '../../shop/vensa-article.model';
import { DefaultPlaceDetailComponent } from './place-detail.component';
import type { VensaPlace } from './place.model';
import { VensaPlaceService } from './vensa-place.service';

/**
 * Opens the protected members of the page to the tests, since a template is normally what calls
 * them.
 */
@Component({
  selector: 'app-place-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class PlacePage extends DefaultPlaceDetailComponent {
  readonly choose = (quantity: number | null) => this.onQuantityChanged(ticket, quantity);
  readonly add = (price?: VensaArticlePrice, article = ticket) =>
    this.onAddToCartButtonClicked(article, price);
  readonly shown = () => ({
    place: this.place()?.name,
    articles: this.articles()?.map(({ article_id }) => article_id),
    rows: this.nbArticles(),
    needsFilter: this.needsFilter(),
  });
}

/**
 * Quantities are kept by article id. The ski card below copies this id, so a quantity chosen for
 * the ticket also counts for the card.
 */
const ticket: VensaArticle = { ...VENSA_CART_ARTICLE_MOCK, article_id: 'a', prices: [] };
const card: VensaArticle = {
  ...ticket,
  article_type: 'SKI',
  article_eb_type: 'RECHARGEMENT',
};
const place = (id: string, more: Partial<VensaPlace> = {}) => ({
  id,
  name: `Place ${id}`,
  type: 'PARC',
  ...more,
});
const days = { startDate: '2030-07-01', endDate: '2030-07-02' };

describe('DefaultPlaceDetailComponent', () => {
  let dialog: OpenedScreen;
  // Reads the variable at call time, so each test gets the screen that its own open() has created.
  const openModal = vi.fn(() => dialog);
  // Stands for both error and success alerts; the tests tell them apart by the text.
  const show = vi.fn();

  // The mocks are shared by all tests and must be cleared here, or calls from an earlier test
  // would count. The member is logged in before the first navigation.
  async function open(record: VensaPlace) {
    openModal.mockClear();
    dialog = new OpenedScreen();
    show.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: 'place-detail/:placeId', component: PlacePage }]),
        { provide: AlertService, useValue: { error: show, success: show } },
        { provide: TemplateService, useValue: { openModal } },
      ],
    });
    const { actions, network, store } = startSession([]);
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    const harness = await RouterTestingHarness.create();
    // expectOne fails unless exactly one open request matches, so this also checks that the
    // request was sent once.
    const answer = (end: string, body: object) =>
      network.expectOne(({ url }) => url.endsWith(end)).flush(body);
    // Moving to another id on the same route reuses the component. The page object returned below
    // therefore stays valid after go().
    const go = async (next: VensaPlace) => {
      await harness.navigateByUrl(`/place-detail/${next.id}`);
      answer(`/vensa/places/${next.id}`, next);
    };
    await go(record);
    const only = <Wanted extends Action>({ type }: { type: Wanted['type'] }) =>
      actions.filter((action): action is Wanted => action.type === type);
    return {
      answer,
      edits: () => only<ReturnType<typeof EditVensaCart>>(EditVensaCart),
      go,
      network,
      page: harness.routeDebugElement?.componentInstance as PlacePage,
      store,
      visits: () =>
        only<ReturnType<typeof SendTrack>>(SendTrack).map(({ payload }) => payload.kValue),
    };
  }

  // A ski area is fetched at once even with prices by the day, while needsFilter follows the price
  // flag alone.
  it.each([
    ['a park with one price', {}, 1, false],
    ['a park with prices by the day', { has_dynamic_prices: true }, 0, true],
    ['a ski area with prices by the day', { has_dynamic_prices: true, type: 'SKI' }, 1, true],
  ])(
    'fetches what it sells at once, unless it depends on the day: %s',
    async (_, more, requests, needsFilter) => {
      const { network, page, visits } = await open(place('1', more));
      // match accepts zero requests, which expectOne would not.
      expect(network.match(({ url }) => url.endsWith('/articles/place/1'))).toHaveLength(requests);
      expect(page.shown()).toMatchObject({ place: 'Place 1', rows: 0, needsFilter });
      expect(visits()).toEqual(['1']);
    },
  );

  it('resets quantities and days for each place', async () => {
    const { answer, edits, go, network, page } = await open(place('1'));
    // The 3 expected rows are the two prices of the first article and one row for the article that
    // was sent without prices.
    answer('/articles/place/1', [{ ...ticket, prices: [{ id: 1 }, { id: 2 }] }, ticket]);
    expect(page.shown()).toMatchObject({ articles: ['a', 'a'], rows: 3 });
    page.choose(2);
    // Leaves a quantity and a search behind on purpose: neither may show up in the edit for the
    // second place.
    TestBed.inject(VensaPlaceService).offerDateRange$.next(days);

    await go(place('2'));
    expect(page.shown()).toMatchObject({ place: 'Place 2', articles: undefined });
    // No quantity has been chosen for this place yet, so nothing is sent.
    page.add();
    expect(edits()).toHaveLength(0);
    page.choose(1);
    page.add();
    expect(edits()[0].payload).toEqual({ article: ticket, quantity: 1, mode: 'add' });
    network.expectOne(({ url }) => url.endsWith('/articles/place/2'));
  });

  it('confirms an addition only after the API has accepted it', async () => {
    const { edits, page, store } = await open(place('1'));
    TestBed.inject(VensaPlaceService).offerDateRange$.next(days);
    // An empty field and a zero are both below the minimum of one ticket.
    page.choose(null);
    page.add();
    page.choose(0);
    page.add();
    expect(edits()).toHaveLength(0);

    page.choose(2);
    page.add();
    // The row is still being added, so the second click must not send another edit.
    page.add();
    expect(edits().map(({ payload }) => payload)).toEqual([
      { article: ticket, quantity: 2, mode: 'add', ...days },
    ]);
    expect(openModal).not.toHaveBeenCalled();
    // The success carries the payload of the edit that it ends. Only now may the dialog open, with
    // both days merged into one text.
    store.dispatch(EditVensaCartSuccess(VENSA_CART_CONTENT_MOCK, edits()[0].payload));
    expect(openModal).toHaveBeenCalledExactlyOnceWith(
      'productCartNavigation',
      expect.objectContaining({
        data: expect.objectContaining({
          cartType: 'vensa',
          added: [{ title: ticket.article_name, quantity: 2, days: '1–2 juillet 2030' }],
        }) as unknown,
      }),
      expect.any(Function),
    );
    // The dialog is still loading.
    page.add();
    expect(edits()).toHaveLength(1);
    // Cancelling ends the wait for the dialog although it never loaded. The row has to become free
    // again, which the second edit shows.
    dialog.cancel();
    page.add();
    expect(edits()).toHaveLength(2);
  });

  it('adds a second ski card while the first is being added, each for its week', async () => {
    const { edits, page, store } = await open(place('1', { type: 'SKI' }));
    // Day 2 gives 2 to 12 January and day 9 gives 9 to 19 January. The pattern has a fixed zero
    // before the start day, so it needs single-digit days.
    const weeks = [2, 9].map((day) => ({
      ...{ id: day, article_id: 'a', price_ttc: 204 },
      ...{ start_at: `2027-01-0${day} 00:00:00`, end_at: `2027-01-${day + 10} 23:59:59` },
    }));
    page.choose(1);
    page.add(weeks[0], card);
    page.add(weeks[1], card);
    // Repeats a row that is still running. Two edits are expected from three clicks, because rows
    // are told apart by their price object.
    page.add(weeks[1], card);
    const sent = edits().map(({ payload }) => payload);
    expect(sent).toMatchObject([
      { startDate: '2027-01-02', endDate: '2027-01-12' },
      { startDate: '2027-01-09', endDate: '2027-01-19' },
    ]);

    // After the first success the other edit is still open, so no dialog may appear yet. The
    // second success opens one dialog that lists both weeks.
    for (const edit of sent) store.dispatch(EditVensaCartSuccess(VENSA_CART_CONTENT_MOCK, edit));
    const added = ['2–12 janvier 2027', '9–19 janvier 2027'].map((days) => ({
      ...{ title: ticket.article_name, quantity: 1, days },
    }));
    expect(openModal).toHaveBeenCalledExactlyOnceWith(
      'productCartNavigation',
      expect.objectContaining({ data: expect.objectContaining({ added }) as unknown }),
      expect.any(Function),
    );
  });

  it('tells a member who has left the page that the tickets were added', async () => {
    const { edits, go, page, store } = await open(place('1'));
    page.choose(1);
    page.add();
    // The edit is not cancelled by leaving. Its outcome finds another place on the page and is
    // told by an alert.
    await go(place('2'));
    store.dispatch(EditVensaCartSuccess(VENSA_CART_CONTENT_MOCK, edits()[0].payload));
    expect(openModal).not.toHaveBeenCalled();
    expect(show).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('add_to_cart_success'));
  });

  it('shows a refusal after the member has left the page', async () => {
    const { edits, go, page, store } = await open(place('1'));
    page.choose(1);
    page.add();
    await go(place('2'));
    // The message of the failure is shown as it came, on whichever page the member is now.
    store.dispatch(
      EditVensaCartFailure({ message: 'These tickets are over.' }, edits()[0].payload),
    );
    expect(show).toHaveBeenCalledExactlyOnceWith('These tickets are over.');
    expect(openModal).not.toHaveBeenCalled();
  });
});
