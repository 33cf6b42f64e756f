import { afterRenderEffect, ElementRef, inject } from '@angular/core';

/**
 * After a turned page, keyboard users continue at the start of the list, not at the button below it.
 * For a pagination bar beside its list.
 */
export function focusTurnedList(currentPage: () => number | null): void {
  const bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  afterRenderEffect(() => {
    if (!currentPage() || !bar.contains(bar.ownerDocument.activeElement)) return;
    const list = bar.parentElement?.querySelector<HTMLElement>('[role=list]');
    list?.setAttribute('tabindex', '-1');
    list?.focus({ preventScroll: true });
  });
}
