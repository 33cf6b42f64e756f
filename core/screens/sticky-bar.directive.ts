import { DOCUMENT } from '@angular/common';
import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';

/**
 * Publishes how many pixels a sticky element covers at an edge of the window, as `--covered-top`,
 * `--covered-bottom` or `--covered-right` of the page. The size depends on letters, language and width, so
 * it is measured. An element that scrolls away covers nothing.
 */
@Directive({
  selector: '[coreStickyBar]',
  host: { '(window:resize)': 'publish()' },
})
export class StickyBarDirective {
  readonly edge = input.required<'top' | 'bottom' | 'right'>({ alias: 'coreStickyBar' });

  private readonly bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly page = inject(DOCUMENT).documentElement;

  constructor() {
    const observer = new ResizeObserver(() => this.publish());
    observer.observe(this.bar);
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
      this.page.style.removeProperty(`--covered-${this.edge()}`);
    });
  }

  protected publish(): void {
    const isSticky = getComputedStyle(this.bar).position === 'sticky';
    const covered = isSticky ? this.measure() : 0;
    this.page.style.setProperty(`--covered-${this.edge()}`, `${covered}px`);
  }

  private measure(): number {
    const edge = this.edge();
    if (edge === 'right') return this.page.clientWidth - this.bar.getBoundingClientRect().left;
    return this.bar.offsetHeight + parseFloat(getComputedStyle(this.bar)[edge]);
  }
}
