/*
 * Checks which address is kept for after the sign-in, and how often it is opened. The first test
 * follows real navigations up to a sign-in, the second calls `redirect` directly. The service does
 * not wait for its storage writes, hence the calls of `settle`.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom, toArray } from 'rxjs';
import { AuthenticationService } from './authentication.service';
import { RedirAfterLogin } from './redir-after-login';
import { RedirAfterLoginService } from './redir-after-login.service';
import { memberToken, settle, startSession } from './session.testing';

describe('RedirAfterLoginService', () => {
  it('stores the last page before the sign-in, but no sign-in page', async () => {
    const { storage } = startSession([]);
    const service = TestBed.inject(RedirAfterLoginService);
    const router = TestBed.inject(Router);
    await settle();
    service.initRedirAfterLogin();
    // The last two are skipped, one as a sign-in page, one for its token, so the second address
    // remains.
    for (const page of ['/fr/program', '/fr/faq?open=3', '/fr/login', '/fr/autologin/k3y/7']) {
      await router.navigateByUrl(page);
    }
    expect(storage.items.get(RedirAfterLogin.Key)).toBe('/fr/faq?open=3');

    TestBed.inject(AuthenticationService).saveJWT(memberToken()).subscribe();
    await settle();
    expect(router.url).toBe('/fr/faq?open=3');
    // Watching ended with the sign-in, so this page is not stored.
    await router.navigateByUrl('/fr/contact');
    expect(storage.items.has(RedirAfterLogin.Key)).toBe(false);
  });

  it('redirects once per page load', async () => {
    const { storage } = startSession([]);
    const service = TestBed.inject(RedirAfterLoginService);
    const redirect = () => firstValueFrom(service.redirect().pipe(toArray()));
    // False does not use up the one redirect.
    expect(await redirect()).toEqual([false]);
    service.setUrl('/fr/faq');
    expect(await redirect()).toEqual([true]);
    service.setUrl('/fr/contact');
    // Completes before `takeUrl` is called, so the new address stays stored.
    expect(await redirect()).toEqual([]);
    await settle();
    expect(storage.items.get(RedirAfterLogin.Key)).toBe('/fr/contact');
  });
});
