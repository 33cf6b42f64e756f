import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { concat, defer, filter, of, take } from 'rxjs';
import { openedPages } from '../../addresses/current-url';
import { reportedAddress } from '../../addresses/reported-address';

/** Campaigns use these names too: they sign a visitor in only together with the identity provider's state. */
const CAMPAIGN_PARAMETERS = /(?<=[?&])(code|token)=/g;

function isReadable(address: string): boolean {
  const isSignIn = /[?&](session_)?state=/.test(address);
  const checked = isSignIn ? address : address.replace(CAMPAIGN_PARAMETERS, '');
  return reportedAddress(checked) === checked;
}

/** Outside scripts read the page's address: they wait while it would let them sign in. */
@Injectable({ providedIn: 'root' })
export class ReadableAddressService {
  private readonly document = inject(DOCUMENT);

  /** Gives the first address without a secret, be it the present one, and completes. */
  readonly readable$ = concat(
    defer(() => of(this.document.location.href)),
    openedPages(inject(Router)),
  ).pipe(filter(isReadable), take(1));

  isReadable(): boolean {
    return isReadable(this.document.location.href);
  }
}
