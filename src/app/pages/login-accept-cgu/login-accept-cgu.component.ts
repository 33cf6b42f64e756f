/*
 * Gives the inherited terms-acceptance step its markup, styles and form building blocks.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultLoginAcceptCguComponent } from '@core/session/terms/login-accept-cgu.component';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';

/**
 * Angular inherits inputs, outputs and lifecycle methods from a base class, but not its template,
 * styles or imports. Whatever the template uses must therefore be listed here, including
 * ReactiveFormsModule for binding inherited form objects. Changes to the form's logic belong in
 * the base class.
 */
@Component({
  selector: 'app-login-accept-cgu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountPageComponent,
    FormErrorComponent,
    IconComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    SubmitDirective,
    TextDirective,
    TranslatePipe,
  ],
  templateUrl: './login-accept-cgu.component.html',
  styleUrl: './login-accept-cgu.component.scss',
})
export class LoginAcceptCguComponent extends DefaultLoginAcceptCguComponent {}
