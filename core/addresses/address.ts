export function isAbsoluteUrl(url: string): boolean {
  return /^https?:\/\//i.test(url);
}

/**
 * An address and its parameters, just as they are written: nothing is decoded, and of a value that
 * holds "=" only the end counts. To open an address, let the router read it.
 */
export function parseUrl(rawUrl: string): {
  url: string;
  params: Record<string, string | undefined>;
} {
  const [url, query] = rawUrl.split('?');
  const pairs = (query ? query.split('&') : []).map((pair) => {
    const [name, ...values] = pair.split('=');
    return [name, values.at(-1)] as const;
  });
  return { url, params: Object.fromEntries(pairs) };
}
