import {
  booleanAttribute,
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  SecurityContext,
} from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { TranslateService } from '@ngx-translate/core';
import { KeyValueEditorDirective } from './key-value-editor.directive';

const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/**
 * Shows a translated text, which editors can change in place:
 *
 *     <h2 coreText="ZELBO.home.title"></h2>
 *     <p coreText="ZELBO.cart.count" [params]="{ count: lines().length }"></p>
 *     <p coreText="ZELBO.home.description" markup></p>
 *
 * The text is inserted before the element's other content. With `markup`, it may contain HTML, and replaces
 * all content. Parameters are always escaped.
 */
@Directive({
  selector: '[coreText]',
  hostDirectives: [
    { directive: KeyValueEditorDirective, inputs: ['coreKeyValueEditor: coreText'] },
  ],
})
export class TextDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sanitizer = inject(DomSanitizer);

  readonly params = input<Readonly<Record<string, unknown>>>();
  readonly markup = input(false, { transform: booleanAttribute });

  constructor() {
    const { key } = inject(KeyValueEditorDirective);
    const text = inject(TranslateService).translate(
      () => key(),
      () => (this.markup() ? escaped(this.params()) : this.params()),
    );
    const line = this.element.insertBefore(new Text(), this.element.firstChild);
    effect(() => {
      const shown = String(text());
      if (!this.markup()) {
        line.data = shown;
      } else if (/[<&]/.test(shown)) {
        this.element.innerHTML = this.sanitizer.sanitize(SecurityContext.HTML, shown) ?? '';
      } else {
        this.element.textContent = shown;
      }
    });
  }
}

function escaped(params: Readonly<Record<string, unknown>> = {}): Record<string, string> {
  const entries = Object.entries(params).map(([name, value]) => [
    name,
    String(value ?? '').replace(/[&<>"']/g, (character) => ENTITIES[character]),
  ]);
  return Object.fromEntries(entries) as Record<string, string>;
}
