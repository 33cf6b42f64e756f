/*
 * Inserts an external script ahead of the page's first one, taking its address from the
 * environment and its key from the caller.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../programme/environment';

/** Feedback widget for testers. */
@Injectable({ providedIn: 'root' })
export class BugherdService {
  private readonly document = inject(DOCUMENT);
  private readonly address = inject(ENVIRONMENT).bugherdUrl;

  /** Only `true` enables it; the text "true" does not. */
  addBugherd(enabled: unknown, token: string): void {
    if (enabled !== true || !this.address) return;
    const source = new URL(this.address);
    // `set` escapes the token and replaces an `apikey` already in the address.
    source.searchParams.set('apikey', token);
    const script = this.document.createElement('script');
    script.src = source.href;
    this.document.scripts[0].before(script);
  }
}
