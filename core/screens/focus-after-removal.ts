import { afterRenderEffect } from '@angular/core';

/**
 * Focuses `target` when a list has become shorter and its focused button is gone. Keyboard users continue from
 * there. Call it in the constructor of the list's component.
 */
export function focusAfterRemoval(count: () => number, target: () => HTMLElement): void {
  let before = 0;
  afterRenderEffect(() => {
    const isShorter = count() < before;
    before = count();
    if (!isShorter) return;
    const { activeElement, body } = target().ownerDocument;
    if (!activeElement || activeElement === body) target().focus({ preventScroll: true });
  });
}
