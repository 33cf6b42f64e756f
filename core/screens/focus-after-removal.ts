import { afterRenderEffect } from '@angular/core';

/**
 * Focuses `target` when `count` falls and the focused button is gone or disabled: keyboard users continue from
 * there. Call it in a constructor, with the length of a list or the number of running requests.
 */
export function focusAfterRemoval(count: () => number, target: () => HTMLElement): void {
  let before = 0;
  afterRenderEffect(() => {
    const hasFallen = count() < before;
    before = count();
    if (!hasFallen) return;
    const { activeElement, body } = target().ownerDocument;
    if (!activeElement || activeElement === body) target().focus({ preventScroll: true });
  });
}
