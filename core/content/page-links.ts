/** Pages in a new tab get no access to this one. */
export function linksInBrowser(markup: string): string {
  return withLinks(markup, (link) => {
    if (link.target === '_blank') link.relList.add('noopener');
  });
}

/** The phone shell has no tabs. Links to the programme's public site open inside the app. */
export function linksInShell(markup: string, publicSiteUrl: string): string {
  const site = URL.canParse(publicSiteUrl) ? new URL(publicSiteUrl).origin : null;
  return withLinks(markup, (link) => {
    if (link.target === '_blank') link.target = '_self';
    const address = link.getAttribute('href') ?? '';
    if (!URL.canParse(address)) return;
    const { origin, pathname, search, hash } = new URL(address);
    if (origin === site) link.setAttribute('href', pathname + search + hash);
  });
}

/** For texts beside a form, which a link must not replace. */
export function linksInNewTab(markup: string): string {
  return withLinks(markup, (link) => {
    if (!link.hasAttribute('href')) return;
    link.target = '_blank';
    link.relList.add('noopener');
  });
}

/** `DOMParser` neither runs nor loads anything of the markup. */
function withLinks(markup: string, change: (link: HTMLAnchorElement) => void): string {
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  body.querySelectorAll('a').forEach(change);
  return body.innerHTML;
}
