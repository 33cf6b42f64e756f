/*
 * Gives the inherited forgotten password logic its form inside the shared account page frame. The
 * class body is empty, so the form, its submission and its errors are handled by
 * `DefaultForgottenPasswordComponent`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultForgottenPasswordComponent } from '@core/session/password/forgotten-password.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';

/**
 * There is no stylesheet of its own: the look comes from global styles and the components used.
 * Rules in another component's scoped styles do not reach this template's elements.
 */
@Component({
  selector: 'app-forgotten-password',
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
    TranslatePipe,
  ],
  templateUrl: './forgotten-password.component.html',
})
export class ForgottenPasswordComponent extends DefaultForgottenPasswordComponent {}
