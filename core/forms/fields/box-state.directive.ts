import { Directive, ElementRef, inject, input, type OnChanges } from '@angular/core';

/**
 * Sets properties of a native box each time it is given a new record, even one that says the same as
 * before: the member may have changed the box since, which a plain binding would not notice.
 */
@Directive({ selector: '[coreBoxState]' })
export class BoxStateDirective implements OnChanges {
  private readonly box = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly coreBoxState = input.required<BoxState>();

  ngOnChanges(): void {
    Object.assign(this.box, this.coreBoxState());
  }
}

export interface BoxState {
  readonly value?: string;
  readonly checked?: boolean;
  readonly selected?: boolean;
}
