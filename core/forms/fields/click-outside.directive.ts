import { Directive, ElementRef, inject, output } from '@angular/core';

/** Emits for each click on the page whether it was outside the element. */
@Directive({
  selector: '[coreClickOustide]',
  host: { '(document:click)': 'onClick($event.target)' },
})
export class ClickOustideDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly clickOutside = output<boolean>();

  onClick(target: EventTarget | null): void {
    this.clickOutside.emit(!this.element.contains(target as Node | null));
  }
}
