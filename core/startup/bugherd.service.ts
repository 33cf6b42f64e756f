import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../programme/environment';

/** The widget with which testers report issues on the page itself. */
@Injectable({ providedIn: 'root' })
export class BugherdService {
  private readonly document = inject(DOCUMENT);
  private readonly address = inject(ENVIRONMENT).bugherdUrl;

  /** Anything but `true` leaves the widget out, a text such as "true" too. */
  addBugherd(enabled: unknown, token: string): void {
    if (enabled !== true || !this.address) return;
    const source = new URL(this.address);
    source.searchParams.set('apikey', token);
    const script = this.document.createElement('script');
    script.src = source.href;
    this.document.scripts[0].before(script);
  }
}
