/*
 * Pairs wishes with the expected URL. An unusable return address falls through to the link, or to
 * the member's home if there is no link.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { landingPage, type LandingWishes } from './landing-page';

const link = { state: 'faq', data: { lang: 'fr' } };

// Browsers read `//elsewhere.test` and `/\elsewhere.test` as another host despite the leading
// slash. The sign-in page and a list of addresses are ignored as well.
it.each<[wishes: LandingWishes, page: string]>([
  [{}, '/home-connected'],
  [{ returnAddress: '/fr/catalog?tags=a%3Db' }, '/fr/catalog?tags=a%3Db'],
  [{ returnAddress: '/fr/contact', link }, '/fr/contact'],
  [{ returnAddress: null, link }, '/fr/faq'],
  [{ returnAddress: null, link: { state: null, data: { lang: 'nl' } } }, '/nl/home-connected'],
  [{ returnAddress: '//elsewhere.test' }, '/home-connected'],
  [{ returnAddress: '/\\elsewhere.test', link }, '/fr/faq'],
  [{ returnAddress: 'https://elsewhere.test/fr' }, '/home-connected'],
  [{ returnAddress: '/fr/login?r=%2Ffr%2Fcontact' }, '/home-connected'],
  [{ returnAddress: ['/fr/contact', '/fr/faq'] }, '/home-connected'],
])('after a sign-in with %o, %s is opened', (wishes, page) => {
  const router = TestBed.inject(Router);
  expect(router.serializeUrl(landingPage(router, wishes))).toBe(page);
});
