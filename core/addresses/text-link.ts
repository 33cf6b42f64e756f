/** A path below a language, without a file extension. */
const PAGE = /^\/[a-z]{2}(\/[^.?#]*)?([?#]|$)/;

/** Whether the click opens another tab or window. */
export const opensNewTab = ({ ctrlKey, metaKey, shiftKey }: MouseEvent): boolean =>
  ctrlKey || metaKey || shiftKey;

/**
 * The page of this site that a click on a plain link opens. Null if the browser should handle the
 * link.
 */
export function pageOfClick(event: MouseEvent): string | null {
  const link = event.target instanceof Element ? event.target.closest('a') : null;
  const isPlain = !opensNewTab(event) && !event.button;
  const isForHere = !link?.target || link.target === '_self';
  if (!link || !isForHere || link.download || event.defaultPrevented || !isPlain) return null;
  // Programmes also write full addresses of their own site.
  const isHere = link.protocol === location.protocol && link.host === location.host;
  const address = link.pathname + link.search + link.hash;
  return isHere && PAGE.test(address) ? address : null;
}
