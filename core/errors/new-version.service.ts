import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { reportedAddress } from '../addresses/reported-address';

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

/** Handles missing chunks: the server has a newer version than this page. */
@Injectable({ providedIn: 'root' })
export class NewVersionService {
  private readonly document = inject(DOCUMENT);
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
    this.document.location.assign(address);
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
