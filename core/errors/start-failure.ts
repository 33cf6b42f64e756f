/**
 * Shows the "cannot open" notice of index.html, which needs neither texts nor a running
 * application.
 */
export function showStartFailure(page: Document): void {
  const notice = showNotice(page, 'start-failure');
  // Keeps the keyboard out of the page behind the notice.
  for (const other of notice?.parentElement?.children ?? []) {
    other.toggleAttribute('inert', other !== notice);
  }
}

/** Shows the "texts are missing" notice above the page, which stays usable. */
export function showMissingTexts(page: Document): void {
  uncoverStart(page);
  showNotice(page, 'missing-texts');
}

/** Removes the start cover. */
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
