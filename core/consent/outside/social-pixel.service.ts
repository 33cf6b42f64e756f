/*
 * Puts a command queue on the window, inserts the pixel's script and records a page view, with an
 * image in a `noscript` element for browsers without scripts. Commands go into the queue until the
 * script provides `callMethod`, and directly to that method from then on. Disabling removes both
 * elements but leaves the globals in place.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../../programme/environment';
import { pageScript } from './page-script';

/** Globals that the pixel's script expects */
interface PixelGlobals {
  fbq?: PixelQueue;
  _fbq?: PixelQueue;
}
interface PixelQueue {
  (...command: unknown[]): void;
  callMethod?: (...command: unknown[]) => void;
  push: PixelQueue;
  loaded: boolean;
  version: string;
  queue: unknown[][];
}

const SCRIPT_ID = 'fb-quvo';
const IMAGE_ID = 'fb-no-script-quvo';

/** Loads the pixel that counts visits from advertisements. */
@Injectable({ providedIn: 'root' })
export class SocialPixelService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly globals = this.document.defaultView as PixelGlobals;

  /** Installed once per page load: a script that has run cannot be removed. */
  enable(): void {
    const { facebookPixelId, facebookPixelUrl } = this.environment;
    if (!facebookPixelId || !facebookPixelUrl) return;
    // After `disable` the element is gone but `fbq` remains, so a later `enable` ends here.
    if (this.document.getElementById(SCRIPT_ID) || this.globals.fbq) return;
    const queue = ((...command: unknown[]) => {
      if (queue.callMethod) queue.callMethod(...command);
      else queue.queue.push(command);
    }) as PixelQueue;
    // These properties must exist before the first command, because the function above pushes to
    // `queue.queue`.
    Object.assign(queue, { push: queue, loaded: true, version: '2.0', queue: [] });
    this.globals.fbq = queue;
    this.globals._fbq ??= queue;
    const script = pageScript(this.document, SCRIPT_ID, facebookPixelUrl);
    this.document.querySelector('script')?.before(script);
    this.document.body.append(this.imageWithoutScript(facebookPixelId, facebookPixelUrl));
    // The order counts: the queue keeps it, so the id is known before the page view is recorded.
    queue('init', facebookPixelId);
    queue('track', 'PageView');
  }

  disable(): void {
    this.document.getElementById(SCRIPT_ID)?.remove();
    this.document.getElementById(IMAGE_ID)?.remove();
  }

  private imageWithoutScript(id: string, pixelUrl: string): HTMLElement {
    // In an inert document, the image is not fetched: with scripts, the pixel's script counts the
    // visit.
    const image = this.document.implementation.createHTMLDocument().createElement('img');
    // The leading slash replaces the whole path of the script's URL: `/en/pixel.js` becomes `/tr`
    // on the same host.
    const address = new URL('/tr', pixelUrl);
    address.search = String(new URLSearchParams({ id, ev: 'PageView', noscript: '1' }));
    image.width = image.height = 1;
    image.alt = '';
    image.src = address.href;
    const withoutScript = this.document.createElement('noscript');
    withoutScript.id = IMAGE_ID;
    // Set as text, the markup creates no image element in this document.
    withoutScript.textContent = image.outerHTML;
    return withoutScript;
  }
}
