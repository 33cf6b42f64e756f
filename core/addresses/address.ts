export function isAbsoluteUrl(url: string): boolean {
  return /^https?:\/\//i.test(url);
}

/**
 * Splits an address into path and parameters, without decoding. Of a value with "=", only the part
 * after the last one counts. To navigate, use the router's parser.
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
