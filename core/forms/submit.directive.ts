import {
  afterNextRender,
  booleanAttribute,
  Directive,
  type DoCheck,
  ElementRef,
  inject,
  Injector,
  input,
  signal,
} from '@angular/core';
import { type AbstractControl, FormGroupDirective, type FormGroup } from '@angular/forms';
import { checkViewWith } from './fields/control-changes';
import type { FormSending } from './form-sending';
import { invalidField } from './invalid-field';

/**
 * Submit button: disabled while the form is invalid, busy while it is being sent. A press on the disabled
 * button shows the errors of all fields, also of those that the member has skipped.
 */
@Directive({
  selector: 'button[coreSubmit]',
  host: {
    type: 'submit',
    '[disabled]': 'disabled() || checked.invalid',
    // Disabled buttons swallow clicks: this passes them to the element behind.
    '[style.pointer-events]': "checked.invalid ? 'none' : null",
    '[attr.aria-busy]': 'sending().busy()',
    '[attr.aria-disabled]': 'sending().busy() || null',
    '(document:click)': 'showErrors($event)',
  },
})
export class SubmitDirective implements DoCheck {
  private readonly button = inject<ElementRef<HTMLButtonElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly group = inject(FormGroupDirective);
  private readonly form = signal<FormGroup | undefined>(undefined);

  readonly sending = input.required<FormSending>({ alias: 'coreSubmit' });
  /** The control to validate instead of the whole form */
  readonly part = input<AbstractControl>();
  readonly disabled = input(false, { transform: booleanAttribute });

  constructor() {
    checkViewWith(this.form);
  }

  protected get checked(): AbstractControl {
    return this.part() ?? this.group.form;
  }

  ngDoCheck(): void {
    this.form.set(this.group.form);
  }

  protected showErrors({ target, clientX, clientY }: MouseEvent): void {
    const { left, right, top, bottom } = this.button.getBoundingClientRect();
    const isHere =
      (target as Node).contains(this.button) &&
      left < clientX &&
      clientX < right &&
      top < clientY &&
      clientY < bottom;
    if (!isHere || !this.checked.invalid) return;
    this.checked.markAllAsTouched();
    afterNextRender(() => invalidField(this.button.form)?.focus(), { injector: this.injector });
  }
}
