/*
 * Follows teaser links from the token to the final URL. Each case runs tokenRedirection against a
 * fake API, answers the request if the target needs one, and reads the router's address once
 * everything has settled.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import { SettingsService } from '../../programme/settings.service';
import { LoginCheckFailure } from '../login.actions';
import { settle, startSession } from '../session.testing';
import { TeaserService } from './teaser.service';

const API = 'http://api.test/fr/sample-key';
const partner = { content: { partner: { slug: 'la-bonne-table' } } };
/**
 * The title tests the slug: 'ê' becomes a dash next to the existing one, ' & ' becomes a single
 * dash and 'é' a last one, which gives 'bien--tre-sant-'.
 */
const category = { categoryId: 7, categoryTitle: 'Bien-être & santé' };
const selection = { ...category, selectionId: 12, selectionTitle: 'Week-ends' };

describe('TeaserService', () => {
  // Columns: target, API path, answer, final address. A null path means that no request is
  // expected.
  it.each([
    ['partner', 'partner/check_preview_token', partner, '/partner-detail/la-bonne-table'],
    [
      'selection',
      'teaser/selection/check_preview_token/a%2Fb',
      selection,
      '/my-deals/categories/7/bien--tre-sant-/selection/12/week-ends',
    ],
    [
      'category',
      'teaser/category/check_preview_token/a%2Fb',
      category,
      '/my-deals/categories/7/bien--tre-sant-',
    ],
    // The category no longer exists.
    ['category', 'teaser/category/check_preview_token/a%2Fb', {}, '/'],
    ['category', 'teaser/category/check_preview_token/a%2Fb', null, '/'],
    ['partner', 'partner/check_preview_token', null, '/'],
    ['home', null, null, '/'],
    ['store-locator', null, null, '/store-locator'],
  ])('opens the target "%s"', async (target, path, answer, address) => {
    // Cases without page data log an error, which would clutter the test output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const { network, store } = startSession([]);
    store.dispatch(LoginCheckFailure());
    // The slash in 'a/b' must arrive as %2F in a path. For a partner the token travels in the
    // body, so the path has none.
    TestBed.inject(TeaserService).tokenRedirection('a/b', target).subscribe();
    if (path) network.expectOne(`${API}/${path}`).flush(answer);
    await settle();
    expect(TestBed.inject(Router).url).toBe(address);
    network.verify();
  });

  it('opens categories in the catalogue if the programme has one', async () => {
    const { network, store } = startSession([]);
    store.dispatch(LoginCheckFailure());
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        modules: { catalog: { is_enabled: true, value: null } },
      },
    });
    TestBed.inject(TeaserService).tokenRedirection('token', 'category').subscribe();
    network.expectOne(`${API}/teaser/category/check_preview_token/token`).flush(category);
    await settle();
    // The same category as above, but without its title in the address.
    expect(TestBed.inject(Router).url).toBe('/partner-catalog/category/7');
  });
});
