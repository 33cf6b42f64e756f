import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KeyValueEditorDirective } from '@core/editors/key-value-editor.directive';
import { InputErrorPipe } from '@core/forms/input-error.pipe';
import { OInputComponent } from '@core/forms/o-input.component';
import { ReCaptchaDirective } from '@core/forms/captcha/re-captcha.directive';
import { DefaultForgottenPasswordComponent } from '@core/session/password/forgotten-password.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';

@Component({
  selector: 'app-forgotten-password',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountPageComponent,
    InputErrorPipe,
    KeyValueEditorDirective,
    OInputComponent,
    ReactiveFormsModule,
    ReCaptchaDirective,
    RouterLink,
    TakesFocusDirective,
    TranslatePipe,
  ],
  templateUrl: './forgotten-password.component.html',
})
export class ForgottenPasswordComponent extends DefaultForgottenPasswordComponent {}
