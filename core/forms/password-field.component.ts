/*
 * Renders a password box with a button that switches the input between the types `password` and
 * `text`. Both `input` and `change` pass the value on through `onValueChanged`, leaving the box
 * calls `registeredOnTouched`, and an error line marks the input as invalid and serves as its
 * description.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../shell/icon.component';
import { BoxStateDirective } from './box-state.directive';
import { TypedField } from './field-control';

/** A password, with a button that shows what was typed. */
@Component({
  selector: 'core-forms-password-field',
  imports: [BoxStateDirective, IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="field-box">
      <input
        class="field-input"
        [attr.type]="isPasswordRevealed() ? 'text' : 'password'"
        [attr.id]="id() || null"
        [attr.name]="name() || null"
        [attr.placeholder]="placeholder() || null"
        [attr.autocomplete]="autocomplete()"
        [attr.inputmode]="inputmode()"
        [attr.aria-invalid]="errorLine() ? true : null"
        [attr.aria-describedby]="errorLine()"
        [disabled]="disabled()"
        [coreBoxState]="text()"
        (input)="onValueChanged($event)"
        (change)="onValueChanged($event)"
        (blur)="registeredOnTouched?.()"
      />
      <button
        type="button"
        class="field-button"
        tabindex="-1"
        [attr.aria-label]="'ZELBO.forms.show_password' | translate"
        [attr.aria-pressed]="isPasswordRevealed()"
        (click)="isPasswordRevealed.set(!isPasswordRevealed())"
      >
        <core-icon [name]="isPasswordRevealed() ? 'eye-slash' : 'eye'" />
      </button>
    </div>
  `,
})
export class DefaultPasswordFieldComponent extends TypedField {
  /**
   * Starts as false, so the text is masked at first. A click flips it, which changes the input's
   * type, the icon and `aria-pressed` together and leaves the typed text alone.
   */
  readonly isPasswordRevealed = signal(false);
}
