import {
  afterNextRender,
  booleanAttribute,
  Directive,
  ElementRef,
  inject,
  input,
} from '@angular/core';

/**
 * Takes the focus as soon as it is there: for what stands in the place of a form or a button that had
 * it. A text needs `tabindex="-1"` too, and is then read from there. With false, it does nothing.
 */
@Directive({ selector: '[coreTakesFocus]' })
export class TakesFocusDirective {
  readonly coreTakesFocus = input(true, { transform: booleanAttribute });

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      if (this.coreTakesFocus()) element.focus();
    });
  }
}
