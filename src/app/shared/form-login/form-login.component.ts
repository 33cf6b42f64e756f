/*
 * Gives the inherited login form a template that can use the shared sign-in fields; there are no
 * styles or members here, so form state and submission are matters for
 * `DefaultFormLoginComponent`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultFormLoginComponent } from '@core/session/login/form-login.component';
import { SignInFieldsComponent } from '../sign-in-fields/sign-in-fields.component';

@Component({
  selector: 'app-form-login',
  imports: [ReactiveFormsModule, SignInFieldsComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './form-login.component.html',
})
export class FormLoginComponent extends DefaultFormLoginComponent {}
