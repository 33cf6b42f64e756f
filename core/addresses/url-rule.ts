/** A path matched to the letter, or a pattern; `escape` makes the record's text literal too. */
export type UrlRule = string | { url: string; escape?: boolean };

export function escapeRegExp(text: string): string {
  return text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
}

/**
 * Whether an address is on a list of addresses. The language segment and the query do not count:
 * "/store-locator" fits "/nl/store-locator?x=1", but not "/nl/store-locator/list".
 */
export function matchesUrlRules(address: string, rules: readonly UrlRule[]): boolean {
  return rules.some((rule) => {
    const { url, escape } = typeof rule === 'string' ? { url: rule, escape: true } : rule;
    const path = escape ? escapeRegExp(url) : url;
    return new RegExp(`^(/[a-z]{2})?${path}(?=\\?|$)`).test(address);
  });
}
