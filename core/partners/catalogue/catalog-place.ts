/** Whoever comes to the catalogue from there begins at the top of the page. */
const SOURCES_AT_TOP = ['homeConnected', 'toolbar'];

export const beginsAtTop = (source: string | null): boolean =>
  source !== null && SOURCES_AT_TOP.includes(source);

/**
 * Whether a navigation only narrows the catalogue, or turns its pages. The results then come into view
 * once they are there: until then the page stays where it is.
 */
export function staysInCatalog(oldUrl: string | undefined, newUrl: string): boolean {
  const [path, query] = newUrl.split('?');
  return (
    path.includes('/partner-catalog') &&
    path === oldUrl?.split('?')[0] &&
    !beginsAtTop(new URLSearchParams(query).get('source'))
  );
}
