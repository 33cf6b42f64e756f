import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../../programme/environment';
import { pageScript } from './page-script';

/** What the pixel's script expects to find on the page's window. */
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

/** Counts the visits that the programme's advertisements bring. */
@Injectable({ providedIn: 'root' })
export class SocialPixelService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly globals = this.document.defaultView as PixelGlobals;

  /** The pixel is installed once a page load: what has run cannot be taken back. */
  enable(): void {
    const { facebookPixelId, facebookPixelUrl } = this.environment;
    if (!facebookPixelId || !facebookPixelUrl) return;
    if (this.document.getElementById(SCRIPT_ID) || this.globals.fbq) return;
    const queue = ((...command: unknown[]) => {
      if (queue.callMethod) queue.callMethod(...command);
      else queue.queue.push(command);
    }) as PixelQueue;
    Object.assign(queue, { push: queue, loaded: true, version: '2.0', queue: [] });
    this.globals.fbq = queue;
    this.globals._fbq ??= queue;
    const script = pageScript(this.document, SCRIPT_ID, facebookPixelUrl);
    this.document.querySelector('script')?.before(script);
    this.document.body.append(this.imageWithoutScript(facebookPixelId, facebookPixelUrl));
    queue('init', facebookPixelId);
    queue('track', 'PageView');
  }

  disable(): void {
    this.document.getElementById(SCRIPT_ID)?.remove();
    this.document.getElementById(IMAGE_ID)?.remove();
  }

  private imageWithoutScript(id: string, pixelUrl: string): HTMLElement {
    // Of a document that fetches nothing: with scripts, the visit is counted by the script.
    const image = this.document.implementation.createHTMLDocument().createElement('img');
    const address = new URL('/tr', pixelUrl);
    address.search = String(new URLSearchParams({ id, ev: 'PageView', noscript: '1' }));
    image.width = image.height = 1;
    image.alt = '';
    image.src = address.href;
    const withoutScript = this.document.createElement('noscript');
    withoutScript.id = IMAGE_ID;
    withoutScript.textContent = image.outerHTML;
    return withoutScript;
  }
}
