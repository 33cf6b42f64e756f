/*
 * Runs return addresses through a real router and compares the serialized result, so the tables
 * show what survives parsing, not just the first pattern check.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { readReturnAddress } from './return-address';

describe('readReturnAddress', () => {
  const read = (address: unknown) => {
    const router = TestBed.inject(Router);
    const tree = readReturnAddress(router, address);
    return tree && router.serializeUrl(tree);
  };

  // An `undefined` second column triggers the default parameter: the address must come back
  // unchanged.
  it.each([
    ['/fr/account/orders', '/fr/account/orders'],
    ['/fr/partner-catalog?filters=1&tags=a%3Db', '/fr/partner-catalog?filters=1&tags=a%3Db'],
    ['/fr/partner-search?keywords=caf%C3%A9%20%26%20th%C3%A9', undefined],
    ['/', undefined],
    // A malformed address leads home.
    ['/fr/%E0%A4%A', '/'],
  ])('keeps %s', (address, expected = address) => expect(read(address)).toBe(expected));

  // `/nl/%6Cogin` is caught because the sign-in check runs on the serialized tree, where `%6C` has
  // become "l".
  it.each([
    'https://elsewhere.test/fr',
    '//elsewhere.test/fr',
    '/\\elsewhere.test',
    '\\/elsewhere.test',
    'javascript:alert(1)',
    ' /fr',
    'fr/account',
    '',
    null,
    undefined,
    ['/fr', '/nl'],
    // The sign-in page would redirect to itself forever.
    '/login',
    '/nl/%6Cogin?r=/login',
  ])('refuses %s', (address) => expect(read(address)).toBeNull());
});
