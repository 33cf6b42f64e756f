import { BreakpointObserver } from '@angular/cdk/layout';
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  effect,
  inject,
  input,
  signal,
  TemplateRef,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@core/screens/icon.component';

/** Minimum distance of a swipe, in pixels */
const SWIPE = 40;

/**
 * Shows one slide at a time, rendered by the template inside:
 * `<app-carousel [slides]="slides()" [interval]="3000"><ng-template let-slide>…`
 */
@Component({
  selector: 'app-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, NgTemplateOutlet, TranslatePipe],
  templateUrl: './carousel.component.html',
  styleUrl: './carousel.component.scss',
  host: {
    '(mouseenter)': 'isPointedAt.set(true)',
    '(mouseleave)': 'isPointedAt.set(false)',
    '(focusin)': 'isInUse.set(true)',
    '(focusout)': 'isInUse.set(false)',
    '(touchstart)': 'touchStart = $event.changedTouches[0].clientX',
    '(touchend)': 'swipe($event.changedTouches[0].clientX - touchStart)',
  },
})
export class CarouselComponent<Slide> {
  readonly slides = input.required<readonly Slide[]>();
  /** Time per slide, in milliseconds */
  readonly interval = input.required<number>();

  protected readonly view = contentChild.required(TemplateRef);
  protected readonly isPointedAt = signal(false);
  protected readonly isInUse = signal(false);
  /** Until the user lets it go on */
  protected readonly isPaused = signal(false);
  /** No automatic change for users who prefer reduced motion */
  protected readonly isStill = inject(BreakpointObserver).isMatched(
    '(prefers-reduced-motion: reduce)',
  );
  protected touchStart = 0;

  private readonly turn = signal(0);
  /** The number of slides may change. */
  protected readonly current = computed(() => this.turn() % this.slides().length);

  constructor() {
    effect((onCleanup) => {
      const rests = this.isStill || this.isPaused() || this.isPointedAt() || this.isInUse();
      if (rests || this.slides().length < 2) return;
      const next = this.current() + 1;
      const timer = setTimeout(() => this.show(next), this.interval());
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected show(index: number): void {
    this.turn.set(index);
  }

  protected pauseOrPlay(): void {
    this.isPaused.update((isPaused) => !isPaused);
    // Goes on at once, although the button has the focus and touch screens report no leaving pointer.
    this.isPointedAt.set(false);
    this.isInUse.set(false);
  }

  protected swipe(distance: number): void {
    const count = this.slides().length;
    if (distance < -SWIPE) this.show(this.current() + 1);
    if (distance > SWIPE) this.show(this.current() + count - 1);
  }
}
