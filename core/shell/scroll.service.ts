import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';

/** Moves the page. Who asked for less motion gets there at once: the styles see to it. */
@Injectable({ providedIn: 'root' })
export class ScrollService {
  private readonly window = inject(DOCUMENT).defaultView;

  scrollToTop(options: ScrollToOptions = {}): void {
    this.window?.scrollTo({ top: 0, ...options });
  }

  scrollIntoView(element: Element, options?: ScrollIntoViewOptions): void {
    element.scrollIntoView(options);
  }
}
