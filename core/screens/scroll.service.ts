/*
 * Merges the caller's options with a last word from `calm`, which checks the user's motion setting
 * at each call. A change of that setting therefore counts from the next scroll on.
 */
import { BreakpointObserver } from '@angular/cdk/layout';
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';

/** Scrolls the page, without animation if the user prefers reduced motion. */
@Injectable({ providedIn: 'root' })
export class ScrollService {
  private readonly breakpoints = inject(BreakpointObserver);
  private readonly window = inject(DOCUMENT).defaultView;

  scrollToTop(options?: ScrollToOptions): void {
    // The order of the spreads decides: a `top` from the caller replaces 0, but `calm` comes last
    // and overrides the caller's `behavior`.
    this.window?.scrollTo({ top: 0, ...options, ...this.calm() });
  }

  scrollIntoView(element: Element, options?: ScrollIntoViewOptions): void {
    element.scrollIntoView({ ...options, ...this.calm() });
  }

  private calm(): ScrollOptions {
    const isAsked = this.breakpoints.isMatched('(prefers-reduced-motion: reduce)');
    // The empty object leaves the caller's `behavior` untouched.
    return isAsked ? { behavior: 'instant' } : {};
  }
}
