/**
 * Measures how many square CSS pixels of an element's bounding box lie inside the browser window,
 * and derives the full, partial and strictly partial checks from that area.
 */
export class VisibilityService {
  static getIntersectionAreaFromElementAndViewport(element: Element): number {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    const width = window.innerWidth || document.documentElement.clientWidth;
    const height = window.innerHeight || document.documentElement.clientHeight;
    // In a window 800 wide, a box from -20 to 80 gives 80 - 0 = 80. A box beyond an edge gives a
    // negative difference, raised to 0.
    const across = Math.max(0, Math.min(width, right) - Math.max(0, left));
    const down = Math.max(0, Math.min(height, bottom) - Math.max(0, top));
    return across * down;
  }

  /** Elements without an area are never visible. */
  static isElementFullyInViewport(element: Element): boolean {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    const area = Math.abs((right - left) * (bottom - top));
    // For a box inside the window on all sides both products have the same factors, so strict
    // equality holds.
    return area > 0 && this.getIntersectionAreaFromElementAndViewport(element) === area;
  }

  static isElementPartiallyInViewport(element: Element): boolean {
    return this.getIntersectionAreaFromElementAndViewport(element) > 0;
  }

  static isElementStrictlyPartiallyInViewport(element: Element): boolean {
    return this.isElementPartiallyInViewport(element) && !this.isElementFullyInViewport(element);
  }
}
