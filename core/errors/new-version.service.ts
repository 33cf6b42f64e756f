import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { reportedAddress } from '../addresses/reported-address';

/**
 * What browsers say when a piece of the site cannot be fetched; the last one answers to a host that
 * sends a page in its place. The words of older build tools stand first.
 */
const CHUNK_FAILURE = new RegExp(
  [
    'Loading chunk \\S+ failed',
    'ChunkLoadError',
    'Failed to fetch dynamically imported module',
    'error loading dynamically imported module',
    'Importing a module script failed',
    'is not a valid JavaScript MIME type',
  ].join('|'),
);

export const isMissingPiece = (error: unknown): boolean =>
  CHUNK_FAILURE.test(String((error as Partial<Error> | null | undefined)?.message));

/** A missing piece means that the host serves a newer site than the one on this page. */
@Injectable({ providedIn: 'root' })
export class NewVersionService {
  private readonly document = inject(DOCUMENT);

  /**
   * Fetches the whole site anew under an address. Where that does not help, a second time would not
   * either: the answer is then false, as it is while the device is offline.
   */
  open(address: string): boolean {
    // The browser only scrolls to an address that differs from its own by what follows the "#".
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
      // A browser that remembers nothing would do it for ever.
      return false;
    }
  }
}
