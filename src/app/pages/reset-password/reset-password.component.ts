/*
 * Joins the inherited handling of a password reset to this client's template and styles. The class
 * body is empty: the form, the request and what follows it are the concern of the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultResetPasswordComponent } from '@core/session/password/reset-password.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';

/**
 * The template can use the focus and submit directives because they are listed here. Taking one
 * out of imports while its attribute stays in the template can leave a plain attribute without
 * effect.
 */
@Component({
  selector: 'app-reset-password',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountPageComponent,
    FormErrorComponent,
    OInputComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    SubmitDirective,
    TakesFocusDirective,
    TextDirective,
  ],
  templateUrl: './reset-password.component.html',
  styleUrl: './reset-password.component.scss',
})
export class ResetPasswordComponent extends DefaultResetPasswordComponent {}
