import {
  afterNextRender,
  afterRenderEffect,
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
import { invalidField, showField } from './invalid-field';

const TEXT = 'input:not([readonly], [type=checkbox], [type=radio]), textarea:not([readonly])';
const CHOICE = 'select, [type=checkbox], [type=radio]';

/** In a read-only field, these keys scroll the page. */
const keepPlace = (event: KeyboardEvent): void => {
  if ([' ', 'Home', 'End'].includes(event.key)) event.preventDefault();
};

/** What is changed while the form is being sent would be lost after success. Text fields keep the focus. */
function lockFields(button: HTMLButtonElement): () => void {
  const find = <Field extends Element>(selector: string) =>
    Array.from(button.form?.querySelectorAll<Field>(selector) ?? []);
  const texts = find<HTMLInputElement | HTMLTextAreaElement>(TEXT);
  const choices = find<HTMLInputElement | HTMLSelectElement>(CHOICE);
  const locked = choices.flatMap((choice) => [choice, ...(choice.labels ?? [])]);
  if (button.ownerDocument.activeElement?.matches(CHOICE)) button.focus();
  for (const field of texts) Object.assign(field, { readOnly: true, onkeydown: keepPlace });
  for (const element of locked) element.inert = true;
  return () => {
    for (const field of texts) Object.assign(field, { readOnly: false, onkeydown: null });
    for (const element of locked) element.inert = false;
  };
}

/**
 * Submit button: disabled while the form is invalid, busy while it is being sent. Both only for styles and screen
 * readers (`aria-disabled`), so that a press, or Enter in a field, can show what is missing. While the form is being
 * sent, its fields cannot be changed.
 */
@Directive({
  selector: 'button[coreSubmit]',
  host: {
    type: 'submit',
    '[disabled]': 'disabled()',
    '[attr.aria-busy]': 'sending().busy()',
    '[attr.aria-disabled]': 'checked.invalid || sending().busy() || null',
    '(click)': 'showErrors($event)',
  },
})
export class SubmitDirective implements DoCheck {
  private readonly injector = inject(Injector);
  private readonly group = inject(FormGroupDirective);
  private readonly form = signal<FormGroup | undefined>(undefined);

  readonly sending = input.required<FormSending>({ alias: 'coreSubmit' });
  /** The control to validate instead of the whole form */
  readonly part = input<AbstractControl>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /** The form stays open after success, and keeps what is changed while it is being sent. */
  readonly keepsChanges = input(false, { transform: booleanAttribute });

  constructor() {
    checkViewWith(this.form);
    const { nativeElement: button } = inject<ElementRef<HTMLButtonElement>>(ElementRef);
    afterRenderEffect(() => {
      // The refused field may be off-screen.
      const sending = this.sending();
      if (sending.error() && this.checked.invalid && !sending.isTypingElsewhere) {
        showField(invalidField(button.form));
      }
    });
    afterRenderEffect((onCleanup) => {
      if (!this.sending().busy() || this.keepsChanges()) return;
      onCleanup(lockFields(button));
    });
  }

  protected get checked(): AbstractControl {
    return this.part() ?? this.group.form;
  }

  ngDoCheck(): void {
    this.form.set(this.group.form);
  }

  protected showErrors(event: Event): void {
    if (!this.checked.invalid) return;
    event.preventDefault();
    this.checked.markAllAsTouched();
    const { form } = event.currentTarget as HTMLButtonElement;
    // After a refusal of the whole form, no field is invalid.
    const reason = form?.querySelector<HTMLElement>('core-form-error p');
    afterNextRender(() => showField(invalidField(form) ?? reason), { injector: this.injector });
  }
}
