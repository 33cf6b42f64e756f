import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/**
 * Takes the focus as soon as it is there: for what stands in the place of a form or a button that had
 * it. A text needs `tabindex="-1"` too, and is then read from there.
 */
@Directive({ selector: '[coreTakesFocus]' })
export class TakesFocusDirective {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => element.focus());
  }
}
