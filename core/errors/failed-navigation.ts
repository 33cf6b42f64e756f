import { DOCUMENT, Location } from '@angular/common';
import { ErrorHandler, inject } from '@angular/core';
import { Router, type NavigationError } from '@angular/router';
import { AlertService } from '../screens/alerts/alert.service';
import { isMissingPiece, NewVersionService } from './new-version.service';
import { showStartFailure } from './start-failure';

/**
 * Handles a failed navigation. If a chunk is missing, reloads the page with the latest version;
 * otherwise shows an alert.
 */
export function handleFailedNavigation({ url, error }: NavigationError): void {
  const location = inject(Location);
  const isFirstPage = !inject(Router).navigated;
  // The router is about to restore the previous URL, but a reload should open this page.
  if (isFirstPage) queueMicrotask(() => location.replaceState(url));
  if (isMissingPiece(error)) {
    console.error(error);
    if (inject(NewVersionService).open(url)) return;
  } else {
    inject(ErrorHandler).handleError(error);
  }
  if (isFirstPage) showStartFailure(inject(DOCUMENT));
  else inject(AlertService).show('ZELBO.page_unreachable');
}
