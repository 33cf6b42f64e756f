import { Directive, input } from '@angular/core';

/**
 * Marks a text that editors may change where it stands:
 * `<h2 coreKeyValueEditor="ZELBO.home.home_title">`. Their tools look for the attribute `data-text`, which
 * rooms below this one write themselves.
 */
@Directive({ selector: '[coreKeyValueEditor]', host: { '[attr.data-text]': 'key()' } })
export class KeyValueEditorDirective {
  readonly key = input.required<string>({ alias: 'coreKeyValueEditor' });
}
