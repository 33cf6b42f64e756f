/*
 * Host bindings read the attributes of the box from the field and pass its input, change and blur
 * events back to it, so templates need not repeat them. An empty id, name or placeholder becomes
 * null, which leaves the attribute out.
 */
import { Directive, input } from '@angular/core';
import type { TypedField } from './field-control';

/** Connects a native input to the field component around it. */
@Directive({
  selector: 'input[coreTypedBox], textarea[coreTypedBox]',
  host: {
    class: 'field-input',
    '[attr.id]': 'field().id() || null',
    '[attr.name]': 'field().name() || null',
    '[attr.placeholder]': 'field().placeholder() || null',
    '[attr.autocomplete]': 'field().autocomplete()',
    '[attr.inputmode]': 'field().inputmode()',
    '[attr.aria-required]': 'field().isRequired()',
    '[attr.aria-invalid]': 'field().errorLine() ? true : null',
    '[attr.aria-describedby]': 'field().errorLine()',
    '[disabled]': 'field().disabled()',
    '(input)': 'field().onValueChanged($event)',
    '(change)': 'field().onValueChanged($event)',
    '(blur)': 'field().registeredOnTouched?.()',
  },
})
export class TypedBoxDirective {
  /**
   * Required because the host bindings call field() without a check for undefined.
   */
  readonly field = input.required<TypedField>({ alias: 'coreTypedBox' });
}
