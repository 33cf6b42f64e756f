import { afterNextRender, Directive, ElementRef, inject, Injector } from '@angular/core';
import { ScrollService } from './scroll.service';

/** The place of search results: `<app-filter (found)="results.show()" />`, `<div coreResults #results="coreResults">`. */
@Directive({
  selector: '[coreResults]',
  exportAs: 'coreResults',
  // Room for the bar with the total, which is fixed to the window's foot on phones
  host: { tabindex: '-1', style: 'scroll-margin-bottom: 6rem' },
})
export class ResultsDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly scroll = inject(ScrollService);

  /** Focuses the new results and scrolls to them. */
  show(): void {
    afterNextRender(
      () => {
        this.element.focus({ preventScroll: true });
        this.scroll.scrollIntoView(this.element, { behavior: 'smooth', block: 'nearest' });
      },
      { injector: this.injector },
    );
  }
}
