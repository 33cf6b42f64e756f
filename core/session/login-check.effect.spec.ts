/*
 * Checks that the login check marks a session as a preview by the path of the address, with or
 * without a language prefix, and not by its query or by a deeper path.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { LoginCheckEffect } from './login-check.effect';
import { LoginCheck } from './login.actions';
import { settle, startSession } from './session.testing';

describe('login check', () => {
  it.each([
    ['/fr/partner-preview/k3y', true],
    ['/partner-preview/k3y?lang=fr', true],
    // A preview has no sign-out, so a link must not fake one.
    ['/fr/home-connected?x=/partner-preview/k3y', false],
    ['/fr/nowhere/partner-preview/k3y', false],
  ])('%s is a preview: %s', async (address, isPreview) => {
    const { store, user } = startSession([LoginCheckEffect]);
    // The effect reads the address when `LoginCheck` arrives, so it must be set before the
    // dispatch.
    TestBed.inject(Location).replaceState(address);
    store.dispatch(LoginCheck());
    await settle();
    expect(user()).toMatchObject({ loginChecked: true, preview: isPreview });
  });
});
