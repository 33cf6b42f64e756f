import { DOCUMENT } from '@angular/common';
import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';

/**
 * Publishes how many pixels a sticky element covers at an edge of the window, as `--covered-top`,
 * `--covered-bottom` or `--covered-right` of the page. The size depends on letters, language and width, so
 * it is measured. An element that scrolls away covers nothing. The dock lies above the bar at the bottom and
 * publishes its own height, as `--covered-dock`.
 *
 * A column at the right also publishes its height, as `--covered-right-height`.
 */
@Directive({
  selector: '[coreStickyBar]',
  host: { '(window:resize)': 'publish()' },
})
export class StickyBarDirective {
  readonly edge = input.required<'top' | 'bottom' | 'dock' | 'right'>({ alias: 'coreStickyBar' });

  private readonly bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly page = inject(DOCUMENT).documentElement;

  constructor() {
    const observer = new ResizeObserver(() => this.publish());
    observer.observe(this.bar);
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
      this.page.style.removeProperty(`--covered-${this.edge()}`);
      this.page.style.removeProperty(`--covered-${this.edge()}-height`);
    });
  }

  protected publish(): void {
    const edge = this.edge();
    const { position, top } = getComputedStyle(this.bar);
    const height = this.bar.offsetHeight;
    const publish = (name: string, size: string) =>
      this.page.style.setProperty(`--covered-${name}`, position === 'sticky' ? size : '0px');

    if (edge === 'right') {
      publish('right', `${this.page.clientWidth - this.bar.getBoundingClientRect().left}px`);
      publish('right-height', `${height}px`);
    } else if (edge === 'bottom') {
      // Alerts that stay open move the bar up by `--foot`, which no observer would report.
      publish('bottom', `calc(${height}px + var(--foot, 0px))`);
    } else if (edge === 'dock') {
      publish('dock', `${height}px`);
    } else {
      publish('top', `${height + parseFloat(top)}px`);
    }
  }
}
