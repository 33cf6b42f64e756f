import { DestroyRef, effect, inject, signal } from '@angular/core';
import { CURRENT_URL } from '../addresses/current-url';
import { matchesUrlRules } from '../addresses/url-rule';
import { PageMetaService } from '../screens/page-meta.guard';

/** The choice of a language and the two homes have the programme's title alone. */
const HOMES = ['/', '', '/home-connected'];

/** Puts the heading of each page into the title of the tab. Called in the constructor of the shell. */
export function followPageTitle(shell: HTMLElement): void {
  const pageMeta = inject(PageMetaService);
  const url = inject(CURRENT_URL);
  const heading = signal('');

  // A heading often waits for its record, and changes with it.
  const watcher = new MutationObserver(() =>
    heading.set(shell.querySelector('main h1')?.textContent.replace(/\s+/g, ' ').trim() ?? ''),
  );
  watcher.observe(shell, { childList: true, subtree: true, characterData: true });
  inject(DestroyRef).onDestroy(() => watcher.disconnect());

  effect(() => pageMeta.setHeading(matchesUrlRules(url(), HOMES) ? '' : heading()));
}
