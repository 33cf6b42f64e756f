/*
 * Shows a password input and a button that switches its type between `password` and `text`. The
 * input element itself stays the same, so the typed text survives the switch, and the exchange
 * with the form is left to `TypedField`.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../screens/icon.component';
import { BoxStateDirective } from './box-state.directive';
import { TypedField } from './field-control';
import { TypedBoxDirective } from './typed-box.directive';

/** A password field with a button that reveals the text */
@Component({
  selector: 'core-forms-password-field',
  imports: [BoxStateDirective, IconComponent, TranslatePipe, TypedBoxDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="field-box">
      <input
        [attr.type]="isPasswordRevealed() ? 'text' : 'password'"
        [coreTypedBox]="this"
        [coreBoxState]="text()"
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
   * Starts hidden and belongs to this instance alone. Only the button flips it: a value written by
   * the form leaves it as it is.
   */
  readonly isPasswordRevealed = signal(false);
}
