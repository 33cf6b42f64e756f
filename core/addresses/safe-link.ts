export interface SafeLink {
  href: string;
  /** Leads to another site. */
  outside: boolean;
}

/** Base for parsing relative addresses */
const SITE = 'http://this-site.invalid';

/**
 * Reads an address of the programme's configuration: a web address or a path of this site. Null for
 * anything else, such as a script.
 */
export function safeLink(address: string | null | undefined): SafeLink | null {
  const text = address?.trim();
  if (!text || !URL.canParse(text, SITE)) return null;
  const url = new URL(text, SITE);
  if (/^https?:\/\//i.test(text)) return { href: url.href, outside: true };
  if (url.origin !== SITE) return null;
  // Two leading slashes would name another host.
  const path = url.pathname.replace(/^\/+/, '/');
  return { href: path + url.search + url.hash, outside: false };
}
