/*
 * Checks the requests for favourites and what `FavoriteService` does with their answers. The first
 * group looks only at method, address and body, while the other two answer a request through the
 * fake network. Both call `settle()` before expecting the request, as it isn't sent synchronously.
 */
import { TestBed } from '@angular/core/testing';
import { LoginCheckFailure } from '../../session/login.actions';
import { sentRequest, settle, startSession } from '../../session/session.testing';
import { FavoritePartnerService } from './favorite-partner.service';
import { FavoriteService } from './favorite.service';

describe('FavoriteService', () => {
  // Returns a function so that the service is injected inside the running test and not while the
  // table of cases is being built.
  const toggle = (action: 'add' | 'remove') => () =>
    TestBed.inject(FavoriteService).toggleFavorite(action, 'noordwind');

  it.each([
    [toggle('add'), /^POST .*\/user\/favoris\/add$/, 'partner_slug=noordwind'],
    [toggle('remove'), /^POST .*\/user\/favoris\/remove$/, 'partner_slug=noordwind'],
    [
      () => TestBed.inject(FavoritePartnerService).fetchUserFavorites(),
      /^GET .*\/favorite\/partners$/,
      '',
    ],
  ])('sends the right method and body: %#', (ask, address, body) => {
    const request = sentRequest(ask);
    expect(request[0]).toMatch(address);
    expect(request[1] ?? '').toContain(body);
  });

  it('shows a partner as a favourite that was added again elsewhere', async () => {
    const { network, store } = startSession([]);
    store.dispatch(LoginCheckFailure());
    const service = TestBed.inject(FavoriteService);
    const noordwind = { id: 501, name: 'Noordwind', slug: 'noordwind', is_favorite: true };
    // The kept change outweighs `is_favorite: true` in the record, so the heart is off until the
    // fetched list, which contains id 501, turns the change to true.
    service.keep(noordwind, false);
    expect(service.isFavorite(noordwind)).toBe(false);
    TestBed.inject(FavoritePartnerService).fetchUserFavorites().subscribe();
    await settle();
    network.expectOne(({ url }) => url.endsWith('/favorite/partners')).flush([noordwind]);
    expect(service.isFavorite(noordwind)).toBe(true);
  });

  it('loads the list of favourites', async () => {
    const { network, store } = startSession([]);
    store.dispatch(LoginCheckFailure());
    const service = TestBed.inject(FavoriteService);
    service.getUserFavoritePartners();
    await settle();
    // The id is text here and a number in the expectation, and the null entry next to it must be
    // dropped.
    const noordwind = { id: '501', name: 'Noordwind', slug: 'noordwind' };
    network
      .expectOne(({ method, url }) => method === 'POST' && url.endsWith('/user/favoris/list'))
      .flush({ code: 1, content: { results: [null, noordwind] } });
    expect(service.favorites$.value).toEqual([expect.objectContaining({ id: 501 })]);
  });
});
