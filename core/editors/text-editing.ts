import { DOCUMENT } from '@angular/common';
import { effect, inject, Injector } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { AlertService } from '../screens/alerts/alert.service';
import { EntityInformationService } from './entity-information.service';

/** Only texts of the catalogue have a key. */
const MARKED = '[data-text^="ZELBO."]';
const BUTTON = 'kv-edit';

/** Time to read the message before the page reloads. */
const RELOAD_DELAY = 2000;

/**
 * Adds an edit button to every marked text of pages and dialogs, while text editing is on.
 * Lazy-loaded with the editors' toolbar.
 */
export function offerTextEditing(beforeReload: () => Promise<unknown>): void {
  const alerts = inject(AlertService);
  const document = inject(DOCUMENT);
  const injector = inject(Injector);
  const translate = inject(TranslateService);
  const isOn = toSignal(inject(EntityInformationService).checkKVEditor());

  const edit = async (key: string) => {
    const { openTextEditor } = await import('./key-value-editor-modal.component');
    const text = String(translate.instant(key));
    openTextEditor(injector, { key, text }).subscribe((isSaved) => {
      if (!isSaved) return;
      alerts.success('ZELBO.kv.reloading');
      const kept = beforeReload();
      setTimeout(() => void kept.finally(() => document.location.reload()), RELOAD_DELAY);
    });
  };

  const placeButtons = () => {
    for (const text of document.querySelectorAll<HTMLElement>(MARKED)) {
      const key = text.dataset['text'] ?? '';
      let button = text.querySelector<HTMLButtonElement>(`:scope > .${BUTTON}`);
      if (!button) {
        button = document.createElement('button');
        button.type = 'button';
        button.className = BUTTON;
        button.textContent = '✎';
        text.append(button);
      }
      // The element may have a new key.
      button.ariaLabel = translate.instant('ZELBO.kv.edit', { key });
    }
  };

  /** Handles the event first: the text may be inside a link or a label. */
  const catchPress = (event: Event) => {
    const button = event.target instanceof Element && event.target.closest(`.${BUTTON}`);
    const key = button && button.parentElement?.dataset['text'];
    // Disabled buttons fire no click for the elements inside them: use `pointerup` there.
    if (!key || (event.type === 'pointerup' && !button.closest(':disabled'))) return;
    event.preventDefault();
    event.stopPropagation();
    void edit(key);
  };

  effect((onCleanup) => {
    if (!isOn()) return;
    let frame = 0;
    const look = () => {
      frame ||= requestAnimationFrame(() => {
        frame = 0;
        placeButtons();
      });
    };
    const observer = new MutationObserver(look);
    observer.observe(document.body, {
      attributeFilter: ['data-text'],
      childList: true,
      subtree: true,
    });
    document.addEventListener('click', catchPress, true);
    document.addEventListener('pointerup', catchPress, true);
    look();
    onCleanup(() => {
      observer.disconnect();
      cancelAnimationFrame(frame);
      document.removeEventListener('click', catchPress, true);
      document.removeEventListener('pointerup', catchPress, true);
      document.querySelectorAll(`.${BUTTON}`).forEach((button) => button.remove());
    });
  });
}
