/*
 * Writes a number into its element, moving there from the number last shown. The effect runs again
 * when the value or the options change: its cleanup cancels the pending frame, and the new run
 * starts from `shown`, so a change halfway does not jump back.
 */
import { Directive, DOCUMENT, effect, ElementRef, inject, input } from '@angular/core';

export interface CountUpOptions {
  /** In seconds */
  duration: number;
  /** Separates thousands. */
  useGrouping: boolean;
}

/**
 * Counts up or down to a new number, or shows it at once with `prefers-reduced-motion`.
 */
@Directive({ selector: '[appCountUp]', host: { 'aria-hidden': 'true' } })
export class CountUpDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly window = inject(DOCUMENT).defaultView;

  readonly value = input.required<number>({ alias: 'appCountUp' });
  readonly options = input.required<CountUpOptions>();

  /**
   * A plain field, not a signal: the effect reads it, and would otherwise run again whenever a
   * frame wrote it.
   */
  private shown = 0;

  constructor() {
    effect((onCleanup) => {
      const { window } = this;
      const { duration } = this.options();
      const [from, to] = [this.shown, this.value()];
      if (!window || window.matchMedia('(prefers-reduced-motion: reduce)').matches) {
        this.show(to);
        return;
      }
      const start = window.performance.now();
      const step = (now: number) => {
        // The part still to go, cubed, so the count slows towards the end. From 0 to 100, at half
        // time it is 0.125 and 88 is shown. `Math.max` makes a late frame end exactly on `to`, and
        // 0 stops the frames.
        const rest = Math.max(0, 1 - (now - start) / (duration * 1000)) ** 3;
        this.show(Math.round(to - (to - from) * rest));
        if (rest) frame = window.requestAnimationFrame(step);
      };
      let frame = window.requestAnimationFrame(step);
      onCleanup(() => window.cancelAnimationFrame(frame));
    });
  }

  private show(value: number): void {
    this.shown = value;
    const { useGrouping } = this.options();
    this.element.textContent = value.toLocaleString('fr', { useGrouping });
  }
}
