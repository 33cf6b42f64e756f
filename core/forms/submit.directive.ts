import { booleanAttribute, Directive, type DoCheck, inject, input, signal } from '@angular/core';
import { type AbstractControl, FormGroupDirective, type FormGroup } from '@angular/forms';
import { checkViewWith } from './fields/control-changes';
import type { FormSending } from './form-sending';

/** Submit button: disabled while the form is invalid, busy while it is being sent */
@Directive({
  selector: 'button[coreSubmit]',
  host: {
    type: 'submit',
    '[disabled]': 'disabled() || (part() ?? group).invalid',
    '[attr.aria-busy]': 'sending().busy()',
    '[attr.aria-disabled]': 'sending().busy() || null',
  },
})
export class SubmitDirective implements DoCheck {
  protected readonly group = inject(FormGroupDirective);
  private readonly form = signal<FormGroup | undefined>(undefined);

  readonly sending = input.required<FormSending>({ alias: 'coreSubmit' });
  /** The control to validate instead of the whole form */
  readonly part = input<AbstractControl>();
  readonly disabled = input(false, { transform: booleanAttribute });

  constructor() {
    checkViewWith(this.form);
  }

  ngDoCheck(): void {
    this.form.set(this.group.form);
  }
}
