import { afterRenderEffect, inject } from '@angular/core';
import { TemplateService } from './template.service';

/**
 * Focuses `target` when `count` falls and the focused button is gone or disabled: keyboard users continue from
 * there. Call it in a constructor, with the length of a list or the number of running requests.
 */
export function focusAfterRemoval(count: () => number, target: () => HTMLElement): void {
  const templates = inject(TemplateService);
  let before = 0;
  afterRenderEffect(() => {
    const hasFallen = count() < before;
    before = count();
    if (!hasFallen) return;
    // A dialog gives the focus back to the button that opened it, which may be the one that is gone.
    templates.afterDialogs().subscribe(() => {
      const { activeElement, body } = target().ownerDocument;
      if (!activeElement || activeElement === body) target().focus({ preventScroll: true });
    });
  });
}
