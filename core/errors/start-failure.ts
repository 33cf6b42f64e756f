/**
 * Tells the visitor that the site cannot open, in place of an empty page. The notice stands in
 * index.html, in every language, so that it needs neither the catalogue nor a running application.
 */
export function showStartFailure(page: Document): void {
  const notice = showNotice(page, 'start-failure');
  // Nobody should find their way into what lies underneath.
  for (const other of notice?.parentElement?.children ?? []) {
    other.toggleAttribute('inert', other !== notice);
  }
}

/** Says why the page speaks in keys. What needs no text works, so the page stays open below it. */
export function showMissingTexts(page: Document): void {
  uncoverStart(page);
  showNotice(page, 'missing-texts');
}

/** Shows what has been drawn meanwhile: the page, and the dialogs over it. */
export function uncoverStart(page: Document): void {
  page.getElementById('start-cover')?.remove();
}

function showNotice(page: Document, id: string): HTMLElement | null {
  const notice = page.getElementById(id);
  if (!notice) return null;
  notice.hidden = false;
  notice
    .querySelector('button')
    ?.addEventListener('click', () => page.defaultView?.location.reload());
  return notice;
}
