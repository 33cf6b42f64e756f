import { TestBed } from '@angular/core/testing';
import { startSession } from '../../session/session.testing';
import { FavoritePartnerService } from './favorite-partner.service';
import { FavoriteService } from './favorite.service';

const noordwind = { id: '501', name: 'Noordwind', slug: 'noordwind' };

describe('the requests for favourites', () => {
  it.each([
    [{ code: 1, content: { results: [null, noordwind] } }, [501]],
    [{ code: 1, content: null }, []],
  ])('fill the shared list from %j', (answer, ids) => {
    const { network } = startSession([]);
    const favorites = TestBed.inject(FavoriteService);
    favorites.getUserFavoritePartners();
    network.expectOne({ method: 'POST', url: '/:apiKey/user/favoris/list' }).flush(answer);
    expect(favorites.favorites$.value.map(({ id }) => id)).toEqual(ids);
  });

  it('read the favourites of the account page', () => {
    const { network } = startSession([]);
    const given = vi.fn();
    TestBed.inject(FavoritePartnerService).fetchUserFavorites().subscribe(given);
    network.expectOne({ method: 'GET', url: '/:apiKey/favorite/partners' }).flush([noordwind]);
    expect(given).toHaveBeenCalledWith([expect.objectContaining({ id: 501 })]);
  });
});
