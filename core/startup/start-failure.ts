/**
 * Tells the visitor that the site cannot open, in place of an empty page. The notice stands in
 * index.html, in every language, so that it needs neither the catalogue nor a running application.
 */
export function showStartFailure(page: Document): void {
  const notice = page.getElementById('start-failure');
  if (!notice) return;
  notice.hidden = false;
  // Nobody should find their way into what lies underneath.
  for (const other of notice.parentElement?.children ?? []) {
    other.toggleAttribute('inert', other !== notice);
  }
  notice
    .querySelector('button')
    ?.addEventListener('click', () => page.defaultView?.location.reload());
}
