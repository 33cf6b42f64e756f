import { afterRenderEffect, inject } from '@angular/core';
import { ScrollService } from './scroll.service';
import { TemplateService } from './template.service';

/**
 * Focuses `target` when `count` falls and the focused button is gone or disabled: keyboard users continue from
 * there. Call it in a constructor, with the length of a list or the number of running requests.
 */
export function focusAfterRemoval(count: () => number, target: () => HTMLElement): void {
  const scroll = inject(ScrollService);
  const templates = inject(TemplateService);
  let before = 0;
  afterRenderEffect(() => {
    const hasFallen = count() < before;
    before = count();
    if (!hasFallen) return;
    // A dialog gives the focus back to the button that opened it, which may be the one that is gone.
    templates.afterDialogs().subscribe(() => {
      const { activeElement, body } = target().ownerDocument;
      if (activeElement && activeElement !== body) return;
      const element = target();
      element.focus({ preventScroll: true });
      // After a tap, the page stays where it is, unless the focus is in a field.
      if (element.matches(':focus-visible')) scroll.scrollIntoView(element, { block: 'nearest' });
    });
  });
}
