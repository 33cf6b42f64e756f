import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BoxStateDirective } from './box-state.directive';
import { TypedField } from './field-control';

/** Several lines of text. */
@Component({
  selector: 'core-forms-textarea-field',
  imports: [BoxStateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <textarea
      class="field-input"
      [attr.id]="id() || null"
      [attr.name]="name() || null"
      [attr.placeholder]="placeholder() || null"
      [attr.autocomplete]="autocomplete()"
      [attr.aria-invalid]="errorLine() ? true : null"
      [attr.aria-describedby]="errorLine()"
      [disabled]="disabled()"
      [coreBoxState]="text()"
      (input)="onValueChanged($event)"
      (change)="onValueChanged($event)"
      (blur)="registeredOnTouched?.()"
    ></textarea>
  `,
})
export class DefaultTextareaFieldComponent extends TypedField {}
