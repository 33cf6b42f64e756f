import { DOCUMENT } from '@angular/common';
import { ApplicationRef, inject, Injectable, Injector } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, first, merge, of, switchMap, type Observable } from 'rxjs';
import { reportedAddress } from '../addresses/reported-address';
import { DraftService } from '../device/draft.service';

/**
 * Error messages for a chunk that cannot be loaded: of browsers and bundlers, of browsers that got
 * an HTML page instead, and of Angular for a `@defer` block.
 */
const CHUNK_FAILURE = new RegExp(
  [
    'Loading chunk \\S+ failed',
    'ChunkLoadError',
    'Failed to fetch dynamically imported module',
    'error loading dynamically imported module',
    'Importing a module script failed',
    'is not a valid JavaScript MIME type',
    'NG0750',
  ].join('|'),
);

export const isMissingPiece = (error: unknown): boolean =>
  CHUNK_FAILURE.test(String((error as Partial<Error> | null | undefined)?.message));

/** Time in which a page that is being left is usually gone, in milliseconds */
const LEAVING = 10_000;

/** Fields with input. Those of the header and the footer stay when the page changes. */
const TYPED = ':is(main, [role=dialog]) .ng-dirty';

/** Reloads the page when the server has a newer version, which a missing chunk shows too. */
@Injectable({ providedIn: 'root' })
export class NewVersionService {
  private readonly document = inject(DOCUMENT);
  private readonly drafts = inject(DraftService);
  /** Injects the router lazily: the error handler, which needs this service, is created before it. */
  private readonly injector = inject(Injector);
  private isLeaving = false;

  constructor() {
    this.document.defaultView?.addEventListener('beforeunload', () => {
      this.isLeaving = true;
      setTimeout(() => (this.isLeaving = false), LEAVING);
    });
  }

  /**
   * Reloads the site at an address. Returns false if the device is offline, or if a reload has
   * already failed to help.
   */
  open(address: string): boolean {
    // Firefox ends the requests of a page that is being left: a reload would cancel the next page.
    if (this.isLeaving) {
      setTimeout(() => this.open(address), LEAVING);
      return true;
    }
    // Without its hash: otherwise the browser would scroll instead of reloading.
    const [target] = new URL(address, this.document.location.href).href.split('#');
    if (!this.isWorthTrying(target)) return false;
    console.warn('Rechargement de la page pour effectuer la mise à jour');
    this.load(target);
    return true;
  }

  load(address: string): void {
    // After a failed navigation, the router first restores the address of the last page.
    setTimeout(() => {
      if (this.document.location.href !== address) {
        this.document.defaultView?.history.pushState(null, '', address);
      }
      this.reload();
    });
  }

  /** Unlike a new request of the address, this keeps the history entry, which holds the drafts. */
  reload(): void {
    this.drafts.passOn();
    this.document.location.reload();
  }

  /** Emits once: now, or if a form of this page has been edited, after a change of page. */
  whenNothingIsTyped(): Observable<unknown> {
    const pages$ = this.injector.get(Router).events.pipe(
      filter((event) => event instanceof NavigationEnd),
      // A reload would cancel requests that the last page has sent.
      switchMap(() => this.injector.get(ApplicationRef).isStable.pipe(first(Boolean))),
    );
    return merge(of(null), pages$).pipe(first(() => !this.document.querySelector(TYPED)));
  }

  private isWorthTrying(address: string): boolean {
    const view = this.document.defaultView;
    const key = `reloaded ${reportedAddress(address)}`;
    try {
      if (!view?.navigator.onLine || view.sessionStorage.getItem(key)) return false;
      view.sessionStorage.setItem(key, 'true');
      return true;
    } catch {
      // Without storage, the page would reload forever.
      return false;
    }
  }
}
