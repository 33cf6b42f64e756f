import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { defer, EMPTY, first, map, switchMap, takeUntil, type Observable } from 'rxjs';
import { openedPages } from '../addresses/current-url';
import { reportedAddress } from '../addresses/reported-address';
import { readReturnAddress } from '../addresses/return-address';
import { matchesUrlRules } from '../addresses/url-rule';
import { StorageService } from '../device/storage.service';
import { AuthenticationService } from './authentication.service';
import { RedirAfterLogin } from './redir-after-login';

/** Stores the URL to open after the next sign-in. Reading it removes it. */
@Injectable({ providedIn: 'root' })
export class RedirAfterLoginService {
  private readonly authentication = inject(AuthenticationService);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);

  /** Pages that are not stored */
  private readonly urlWithoutRedir = ['/login', '/referencement-ce'];
  private hasBeenRedirected = false;

  /** For clients that reopen the visitor's last page after a sign-in: stores each page until then. */
  initRedirAfterLogin(): void {
    const signedIn$ = this.authentication.isAuthenticated().pipe(first((signedIn) => !!signedIn));
    openedPages(this.router)
      .pipe(takeUntil(signedIn$))
      .subscribe((url) => {
        // URLs with a sign-in token are not stored.
        const isLink = reportedAddress(url) !== url;
        if (!isLink && !matchesUrlRules(url, this.urlWithoutRedir)) this.setUrl(url);
      });
    signedIn$.pipe(switchMap(() => this.redirect())).subscribe();
  }

  setUrl(url: string): void {
    this.storage.setItem(RedirAfterLogin.Key, url, RedirAfterLogin.Expiry).catch(() => undefined);
  }

  async takeUrl(): Promise<string | null> {
    const url = await this.storage.getItem<string>(RedirAfterLogin.Key).catch(() => null);
    if (url) await this.storage.removeItem(RedirAfterLogin.Key).catch(() => undefined);
    return url;
  }

  /**
   * Emits whether a stored URL was opened. Completes without a value after the first redirect of a page
   * load.
   */
  redirect(): Observable<boolean> {
    return defer(() => (this.hasBeenRedirected ? EMPTY : this.takeUrl())).pipe(
      map((url) => {
        const address = readReturnAddress(this.router, url);
        if (!address) return false;
        this.hasBeenRedirected = true;
        void this.router.navigateByUrl(address);
        return true;
      }),
    );
  }
}
