/*
 * Puts the sign-in page together from shared fields, a card-number helper and a picture, on top of
 * inherited login logic.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultLoginComponent } from '@core/session/login/login.component';
import { FindCardNumberComponent } from '../../shared/find-card-number/find-card-number.component';
import { SignInFieldsComponent } from '../../shared/sign-in-fields/sign-in-fields.component';
import { BeachComponent } from './beach.component';

/**
 * The template can bind to public and protected members of the base class, so renaming one there
 * breaks this page at build time. With OnPush, a plain field changed in the base class does not
 * refresh the view by itself; signals read in the template do.
 */
@Component({
  selector: 'app-login',
  imports: [
    BeachComponent,
    FindCardNumberComponent,
    FormErrorComponent,
    OInputComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    SignInFieldsComponent,
    SubmitDirective,
    TextDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './login.component.html',
  styleUrl: './login.component.scss',
})
export class LoginComponent extends DefaultLoginComponent {}
