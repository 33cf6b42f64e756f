import { Directive, input } from '@angular/core';

/**
 * Marks a text that editors can change in place: `<h2 coreKeyValueEditor="ZELBO.home.home_title">`. The
 * toolbar finds texts by the attribute `data-text`. Lower rooms cannot import this directive, and set the
 * attribute themselves.
 */
@Directive({ selector: '[coreKeyValueEditor]', host: { '[attr.data-text]': 'key()' } })
export class KeyValueEditorDirective {
  readonly key = input.required<string>({ alias: 'coreKeyValueEditor' });
}
