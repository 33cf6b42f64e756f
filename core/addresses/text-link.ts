import { safeLink } from './safe-link';

/** A page of this site: below a language, and no file. */
const PAGE = /^\/[a-z]{2}(\/[^.?#]*)?([?#]|$)/;

/**
 * The page that a click on a plain link opens, as texts of the programme hold them; null where the
 * browser is to follow the link as it knows how.
 */
export function pageOfClick(event: MouseEvent): string | null {
  const link = event.target instanceof Element ? event.target.closest('a') : null;
  const isPlain = !(event.ctrlKey || event.metaKey || event.shiftKey || event.button);
  if (!link || link.target || link.download || event.defaultPrevented || !isPlain) return null;
  const address = safeLink(link.getAttribute('href'))?.href;
  return address && PAGE.test(address) ? address : null;
}
