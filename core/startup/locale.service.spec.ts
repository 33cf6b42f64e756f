/*
 * Checks that a navigation lacking the selected language is redirected to an address that has it,
 * and how the query for a new address is composed. `start` uses a catch-all route and a store
 * without reducers, so no page or state interferes. The service watches before the first
 * navigation, so that it still knows this address when a language action arrives later.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { ChangeLangSuccess, SetLangSuccess } from '../languages/lang.actions';
import { LANG_LIST } from '../programme/language.model';
import { LocaleService } from './locale.service';

@Component({ template: '' })
class PageComponent {}

const [french, dutch] = LANG_LIST;

async function start(address: string) {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', component: PageComponent }]),
      provideStore({}),
      provideEffects(),
    ],
  });
  const router = TestBed.inject(Router);
  TestBed.inject(LocaleService).watchForEvents();
  await router.navigateByUrl(address);
  return { router, store: TestBed.inject(Store) };
}

/** Waits for redirects. */
const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('language prefix', () => {
  // With French selected, each left address ends as the right one. A different prefix is replaced,
  // the escaped slash in `1%2F2` survives, and `/%E0%A4%A`, which cannot be decoded, leads to
  // `/fr`.
  it.each([
    ['/', '/fr'],
    ['/fr/home', '/fr/home'],
    ['/nl/home?a=b%3Dc&d', '/fr/home?a=b%3Dc&d='],
    ['/caf%C3%A9%20bar/1%2F2#top', '/fr/caf%C3%A9%20bar/1%2F2#top'],
    ['/?r=%2Ffr%2Fx%3Fy%3D1', '/fr?r=%2Ffr%2Fx%3Fy%3D1'],
    ['/%E0%A4%A', '/fr'],
  ])('%s becomes %s', async (address, expected) => {
    const { router, store } = await start('/fr/before');
    store.dispatch(SetLangSuccess(french));
    await router.navigateByUrl(address);
    await settled();
    // `decodeURI` evens out the spelling of letters such as `%C3%A9` but leaves `%2F` alone, so a
    // lost escape would still show.
    expect(decodeURI(router.url)).toBe(decodeURI(expected));
  });

  it('is added once the language is known, and kept during a change', async () => {
    const { router, store } = await start('/home');
    expect(router.url).toBe('/home');
    store.dispatch(SetLangSuccess(french));
    await settled();
    expect(router.url).toBe('/fr/home');
    store.dispatch(ChangeLangSuccess({ language: dutch, brothers: [] }));
    await settled();
    expect(router.url).toBe('/fr/home');
  });

  it('keeps `replaceUrl`', async () => {
    const { router, store } = await start('/fr/before');
    store.dispatch(SetLangSuccess(french));
    await router.navigateByUrl('/link', { replaceUrl: true });
    await settled();
    const browser = TestBed.inject(Location);
    // The redirect overtakes the navigation to `/link`, so it must itself replace the entry;
    // otherwise going back would reach `/fr/before`.
    browser.back();
    await settled();
    expect(browser.path()).not.toBe('/fr/before');
  });

  it('keeps the navigation state', async () => {
    const { router, store } = await start('/fr/before');
    store.dispatch(SetLangSuccess(french));
    await router.navigateByUrl('/product', { state: { offer: 7 } });
    await settled();
    expect(TestBed.inject(Location).getState()).toMatchObject({ offer: 7 });
  });
});

describe('query after adding the language', () => {
  // Each row gives the new address, the query before it and the merged result. In the last one,
  // `%E0%A4` is incomplete UTF-8 and becomes one replacement character, while `%A` is no escape
  // and stays text.
  it.each([
    ['/home', 'a=1&keywords=k&page=2', { a: '1' }],
    ['/home?a=2', 'a=1', { a: '2' }],
    ['/home', 'r=/fr/x&reply=/fr/x&redirect=/fr/x', {}],
    ['/login', 'r=/fr/x', { r: '/fr/x' }],
    ['/cart/list', 'previousProductId=3&exp=2030-01-01', { exp: '2030-01-01' }],
    ['/quvo-shop?previousProductId=4', 'previousSimilarProductId=3', { previousProductId: '4' }],
    ['/partner-search?x=1', 'keywords=k&tags=t', { x: '1', keywords: 'k' }],
    ['/partner-catalog/category/3', 'filters=f&keywords=k', { filters: 'f' }],
    ['/home?broken=%E0%A4%A&a=b=c', '', { broken: '\uFFFD%A', a: 'b=c' }],
  ])('%s after ?%s', async (url, before, expected) => {
    await start('/');
    // Sets the location that the service reads, without a router navigation.
    history.replaceState(null, '', `?${before}`);
    expect(TestBed.inject(LocaleService).getQueryParamsFromUrl(url)).toEqual(expected);
    history.replaceState(null, '', '/');
  });
});
