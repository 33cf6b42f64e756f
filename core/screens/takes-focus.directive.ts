import {
  afterNextRender,
  booleanAttribute,
  Directive,
  ElementRef,
  inject,
  input,
} from '@angular/core';

/**
 * Focuses the element when it appears, for content that replaces a focused form or button. Text
 * needs `tabindex="-1"`. `false` disables the directive.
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
