/** A page of this site: below a language, and no file. */
const PAGE = /^\/[a-z]{2}(\/[^.?#]*)?([?#]|$)/;

/** Whether the browser opens the clicked link in another tab or window: this page then stays. */
export const opensBeside = ({ ctrlKey, metaKey, shiftKey }: MouseEvent): boolean =>
  ctrlKey || metaKey || shiftKey;

/**
 * The page that a click on a plain link opens, as texts of the programme hold them; null where the
 * browser is to follow the link as it knows how.
 */
export function pageOfClick(event: MouseEvent): string | null {
  const link = event.target instanceof Element ? event.target.closest('a') : null;
  const isPlain = !opensBeside(event) && !event.button;
  if (!link || link.target || link.download || event.defaultPrevented || !isPlain) return null;
  // Programmes write addresses of their own site in full, too.
  const isHere = link.protocol === location.protocol && link.host === location.host;
  const address = link.pathname + link.search + link.hash;
  return isHere && PAGE.test(address) ? address : null;
}
