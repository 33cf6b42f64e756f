import { DestroyRef, effect, inject, signal } from '@angular/core';
import { CURRENT_URL } from '../addresses/current-url';
import { matchesUrlRules } from '../addresses/url-rule';
import { PageMetaService } from '../screens/page-meta.guard';

/** Pages with the programme's title alone. */
const HOMES = ['/', '', '/home-connected'];

/** Writes the page's heading into the document title. Needs an injection context. */
export function followPageTitle(shell: HTMLElement): void {
  const pageMeta = inject(PageMetaService);
  const url = inject(CURRENT_URL);
  const heading = signal('');

  // Headings appear and change with their record.
  const watcher = new MutationObserver(() =>
    heading.set(shell.querySelector('main h1')?.textContent.replace(/\s+/g, ' ').trim() ?? ''),
  );
  watcher.observe(shell, { childList: true, subtree: true, characterData: true });
  inject(DestroyRef).onDestroy(() => watcher.disconnect());

  effect(() => pageMeta.setHeading(matchesUrlRules(url(), HOMES) ? '' : heading()));
}
