/** Links from these places open the catalogue at its top. */
const SOURCES_AT_TOP = ['homeConnected', 'toolbar'];

export const beginsAtTop = (source: string | null): boolean =>
  source !== null && SOURCES_AT_TOP.includes(source);

/** Whether a navigation only changes filters or the page number: the site then does not scroll to the top. */
export function staysInCatalog(oldUrl: string | undefined, newUrl: string): boolean {
  const [path, query] = newUrl.split('?');
  return (
    path.includes('/partner-catalog') &&
    path === oldUrl?.split('?')[0] &&
    !beginsAtTop(new URLSearchParams(query).get('source'))
  );
}
