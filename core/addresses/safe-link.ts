export interface SafeLink {
  href: string;
  /** Leads away from this site. */
  outside: boolean;
}

/** Stands for this site while an address is taken apart. */
const SITE = 'http://this-site.invalid';

/**
 * Where an address of the programme's configuration leads: to a web page, or to a path of this site.
 * Any other address (a script, or another site written like a path) leads nowhere.
 */
export function safeLink(address: string | null | undefined): SafeLink | null {
  const text = address?.trim();
  if (!text || !URL.canParse(text, SITE)) return null;
  const url = new URL(text, SITE);
  if (/^https?:\/\//i.test(text)) return { href: url.href, outside: true };
  if (url.origin !== SITE) return null;
  // Two slashes at the start would name another site.
  const path = url.pathname.replace(/^\/+/, '/');
  return { href: path + url.search + url.hash, outside: false };
}
