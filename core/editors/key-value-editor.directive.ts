import { DOCUMENT } from '@angular/common';
import { Directive, effect, ElementRef, inject, Injector, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { AlertService } from '../screens/alerts/alert.service';
import { EntityInformationService } from './entity-information.service';

/** Long enough to read that the page will show the new text. */
const RELOAD_DELAY = 2000;

/**
 * Marks a text that editors may change where it stands:
 * `<h2 coreKeyValueEditor="ZELBO.home.home_title">`. For everybody else it does nothing.
 */
@Directive({ selector: '[coreKeyValueEditor]' })
export class KeyValueEditorDirective {
  private readonly alerts = inject(AlertService);
  private readonly document = inject(DOCUMENT);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly translate = inject(TranslateService);

  readonly key = input.required<string>({ alias: 'coreKeyValueEditor' });

  constructor() {
    const isActive = toSignal(inject(EntityInformationService).checkKVEditor());
    effect((onCleanup) => {
      if (!isActive()) return;
      const button = this.createButton(this.key());
      // The text comes first, whenever it is drawn.
      const frame = requestAnimationFrame(() => this.element.append(button));
      onCleanup(() => {
        cancelAnimationFrame(frame);
        button.remove();
      });
    });
  }

  private createButton(key: string): HTMLButtonElement {
    const button = this.document.createElement('button');
    button.type = 'button';
    button.className = 'kv-edit';
    button.textContent = '✎';
    button.ariaLabel = this.translate.instant('ZELBO.kv.edit', { key });
    button.addEventListener('click', (event) => {
      // The text may be a link.
      event.preventDefault();
      event.stopPropagation();
      this.edit(key);
    });
    return button;
  }

  private async edit(key: string): Promise<void> {
    const { openTextEditor } = await import('./key-value-editor-modal.component');
    const text = String(this.translate.instant(key));
    openTextEditor(this.injector, { key, text }).subscribe((isSaved) => {
      if (!isSaved) return;
      this.alerts.success('ZELBO.kv.reloading');
      setTimeout(() => this.document.location.reload(), RELOAD_DELAY);
    });
  }
}
