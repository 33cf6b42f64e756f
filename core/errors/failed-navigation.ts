import { DOCUMENT, Location } from '@angular/common';
import { ErrorHandler, inject } from '@angular/core';
import { Router, type NavigationError } from '@angular/router';
import { AlertService } from '../screens/alerts/alert.service';
import { isMissingPiece, NewVersionService } from './new-version.service';
import { showStartFailure } from './start-failure';

/**
 * For a page that cannot be opened: a link that does nothing would leave its visitor in the dark.
 * Where a piece of the site is missing, the page is fetched with the newest version around it.
 */
export function handleFailedNavigation({ url, error }: NavigationError): void {
  const location = inject(Location);
  if (isMissingPiece(error)) {
    console.error(error);
    if (inject(NewVersionService).open(url)) return;
  } else {
    inject(ErrorHandler).handleError(error);
  }
  if (inject(Router).navigated) {
    inject(AlertService).show('ZELBO.page_unreachable');
    return;
  }
  showStartFailure(inject(DOCUMENT));
  // The router is about to take the address back: whoever tries again wants this page.
  queueMicrotask(() => location.replaceState(url));
}
