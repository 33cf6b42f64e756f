/*
 * Binds the inherited logic for accepting the terms during registration to this client's template
 * and styles. The class adds no members, so a change in behaviour belongs in the base class or in
 * an override here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultRegisterAcceptCguComponent } from '@core/registration/register-accept-cgu.component';
import { IconComponent } from '@core/screens/icon.component';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';

/**
 * Angular does not inherit the template, styles or change detection of a base component, so they
 * are set again here. Inputs, outputs and lifecycle hooks do carry over.
 */
@Component({
  selector: 'app-register-accept-cgu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountPageComponent,
    FormErrorComponent,
    IconComponent,
    OInputComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    SubmitDirective,
    TextDirective,
  ],
  templateUrl: './register-accept-cgu.component.html',
  styleUrl: './register-accept-cgu.component.scss',
})
export class RegisterAcceptCguComponent extends DefaultRegisterAcceptCguComponent {}
