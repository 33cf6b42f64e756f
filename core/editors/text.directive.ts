import { Directive, effect, ElementRef, inject, input, SecurityContext } from '@angular/core';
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

/** A tag or an entity. A lone "<" or "&" is text. */
const MARKUP = /<\/?[a-z][^>]*>|&#?\w+;/i;

/**
 * Shows a translated text, which editors can change in place:
 *
 *     <h2 coreText="ZELBO.home.title"></h2>
 *     <p coreText="ZELBO.cart.count" [params]="{ count: lines().length }"></p>
 *
 * The text is inserted before the element's other content. It may contain HTML; its parameters are always
 * escaped.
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

  constructor() {
    const { key } = inject(KeyValueEditorDirective);
    const text = inject(TranslateService).translate(
      () => key(),
      () => escaped(this.params()),
    );
    const end = this.element.insertBefore(new Comment(), this.element.firstChild);
    effect(() => {
      const shown = String(text());
      const nodes = MARKUP.test(shown) ? this.parse(shown) : [new Text(shown)];
      // Browsers that translate the page replace the nodes of a text by their own.
      while (end.previousSibling) end.previousSibling.remove();
      end.before(...nodes);
    });
  }

  private parse(markup: string): ChildNode[] {
    const template = this.element.ownerDocument.createElement('template');
    template.innerHTML = this.sanitizer.sanitize(SecurityContext.HTML, markup) ?? '';
    return Array.from(template.content.childNodes);
  }
}

function escaped(params: Readonly<Record<string, unknown>> = {}): Record<string, string> {
  const entries = Object.entries(params).map(([name, value]) => [
    name,
    String(value ?? '').replace(/[&<>"']/g, (character) => ENTITIES[character]),
  ]);
  return Object.fromEntries(entries) as Record<string, string>;
}
