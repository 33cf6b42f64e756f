import { Directive, ElementRef, inject, input, type OnChanges } from '@angular/core';

/**
 * Sets properties of a native input whenever it gets a new object, even with equal values. A plain
 * binding would not overwrite what the member has typed since.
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
