/** A literal path, or a pattern with optional escaping. */
export type UrlRule = string | { url: string; escape?: boolean };

export function escapeRegExp(text: string): string {
  return text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
}

/**
 * Whether one of the rules matches the whole path, without language segment and query:
 * "/store-locator" matches "/nl/store-locator?x=1", not "/nl/store-locator/list".
 */
export function matchesUrlRules(address: string, rules: readonly UrlRule[]): boolean {
  return rules.some((rule) => {
    const { url, escape } = typeof rule === 'string' ? { url: rule, escape: true } : rule;
    const path = escape ? escapeRegExp(url) : url;
    return new RegExp(`^(/[a-z]{2})?${path}(?=\\?|$)`).test(address);
  });
}
