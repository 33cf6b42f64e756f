import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KeyValueEditorDirective } from '@core/editors/key-value-editor.directive';
import { checkViewWith } from '@core/forms/fields/control-changes';
import { InputErrorPipe } from '@core/forms/input-error.pipe';
import { OInputComponent } from '@core/forms/o-input.component';
import type { LoginForm } from '@core/session/login/password-login';

/** What stands in every form that signs in with a password. Its content goes above the button. */
@Component({
  selector: 'app-sign-in-fields',
  imports: [
    InputErrorPipe,
    KeyValueEditorDirective,
    OInputComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './sign-in-fields.component.html',
  styleUrl: './sign-in-fields.component.scss',
})
export class SignInFieldsComponent {
  readonly form = input.required<LoginForm>();
  readonly busy = input(false, { transform: booleanAttribute });

  constructor() {
    checkViewWith(this.form);
  }
}
