/*
 * Lays out its content in a row that scrolls sideways, and disables the arrow for a direction in
 * which nothing is left. Two empty markers enclose the content. An IntersectionObserver watches
 * them and sets a signal for each, so the arrows also follow scrolling by touch or wheel.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@core/screens/icon.component';

/** A row that scrolls sideways, with two arrow buttons: `<app-swipe-row><app-tile />…</app-swipe-row>`. */
@Component({
  selector: 'app-swipe-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TranslatePipe],
  template: `
    <div class="row-of-slides" role="list" #row>
      <i class="edge" role="presentation" #start></i>
      <ng-content />
      <i class="edge" role="presentation" #end></i>
    </div>
    <button
      type="button"
      class="btn btn-icon previous"
      [attr.aria-label]="'ZELBO.swipe.previous' | translate"
      [class.is-idle]="isAtStart()"
      [disabled]="isAtStart()"
      (click)="push(-1)"
    >
      <core-icon name="chevron-left" />
    </button>
    <button
      type="button"
      class="btn btn-icon next"
      [attr.aria-label]="'ZELBO.swipe.next' | translate"
      [class.is-idle]="isAtEnd()"
      [disabled]="isAtEnd()"
      (click)="push(1)"
    >
      <core-icon name="chevron-right" />
    </button>
  `,
  styleUrl: './swipe-row.component.scss',
})
export class SwipeRowComponent {
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');
  private readonly start = viewChild.required<ElementRef<HTMLElement>>('start');
  private readonly end = viewChild.required<ElementRef<HTMLElement>>('end');

  /**
   * Both start as true, so the arrows stay disabled until the observer first reports.
   */
  protected readonly isAtStart = signal(true);
  protected readonly isAtEnd = signal(true);

  constructor() {
    const destroyRef = inject(DestroyRef);
    // The markers exist only after rendering, and this callback does not run on a server, where
    // there is no IntersectionObserver.
    afterNextRender(() => {
      const start = this.start().nativeElement;
      const watcher = new IntersectionObserver(
        (edges) => {
          // A report holds only the markers that changed, so each signal is set on its own. In a
          // short row both markers are visible and both arrows stay disabled.
          for (const { target, isIntersecting } of edges) {
            (target === start ? this.isAtStart : this.isAtEnd).set(isIntersecting);
          }
        },
        { root: this.row().nativeElement, rootMargin: '0px 8px' },
      );
      watcher.observe(start);
      watcher.observe(this.end().nativeElement);
      // Ends the observation together with the component.
      destroyRef.onDestroy(() => watcher.disconnect());
    });
  }

  /** Scrolls by almost the visible width, so that one tile stays in view. */
  protected push(direction: 1 | -1): void {
    const row = this.row().nativeElement;
    // At a width of 400 pixels, the left arrow scrolls by -340. The browser stops at either end,
    // so no limit is needed here.
    row.scrollBy({ left: direction * row.clientWidth * 0.85 });
  }
}
