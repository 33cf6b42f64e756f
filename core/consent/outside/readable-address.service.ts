import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { concat, defer, filter, of, take } from 'rxjs';
import { openedPages } from '../../addresses/current-url';
import { reportedAddress } from '../../addresses/reported-address';

/**
 * Campaign links use these names, too. They are secrets only beside the identity provider's `state`.
 */
const CAMPAIGN_PARAMETERS = /(?<=[?&])(code|token)=/g;

function isReadable(address: string): boolean {
  const isSignIn = /[?&](session_)?state=/.test(address);
  const checked = isSignIn ? address : address.replace(CAMPAIGN_PARAMETERS, '');
  return reportedAddress(checked) === checked;
}

/** External scripts can read the page's URL. They must not run while it contains a sign-in token. */
@Injectable({ providedIn: 'root' })
export class ReadableAddressService {
  private readonly document = inject(DOCUMENT);

  /** Emits the first URL without a token, possibly the current one, and completes. */
  readonly readable$ = concat(
    defer(() => of(this.document.location.href)),
    openedPages(inject(Router)),
  ).pipe(filter(isReadable), take(1));

  isReadable(): boolean {
    return isReadable(this.document.location.href);
  }
}
