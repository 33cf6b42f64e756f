/** Keeps pages that a programme text opens in a new tab from reaching back into this one. */
export function linksInBrowser(markup: string): string {
  return withLinks(markup, (link) => {
    if (link.target === '_blank') link.relList.add('noopener');
  });
}

/**
 * In the phone shell there are no tabs, and the programme's public site is the app itself: what leads
 * there stays inside.
 */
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

/** For texts that would lead readers away from what they are doing: each link opens beside it. */
export function linksInNewTab(markup: string): string {
  return withLinks(markup, (link) => {
    if (!link.hasAttribute('href')) return;
    link.target = '_blank';
    link.relList.add('noopener');
  });
}

/** Nothing of the markup runs or loads while it is taken apart. */
function withLinks(markup: string, change: (link: HTMLAnchorElement) => void): string {
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  body.querySelectorAll('a').forEach(change);
  return body.innerHTML;
}
