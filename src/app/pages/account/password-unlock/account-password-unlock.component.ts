/*
 * Asks members for their current password before they reach their personal information. The
 * template binds the inherited form; submitting it calls the inherited onFormSubmitted. The error
 * message and the submit button both receive the same sending object, so they reflect the same
 * request.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { DefaultAccountPasswordUnlockComponent } from '@core/account/account-password-unlock.component';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { AccountAreaComponent } from '../../../shared/account/area/account-area.component';

/**
 * The formControlName has to exist as currentPassword in the inherited form. The autocomplete
 * value current-password tells browsers and password managers to offer the saved password and not
 * to suggest a new one. The heading is the one for personal information, so the member sees this
 * step as part of that page.
 */
@Component({
  selector: 'app-account-password-unlock',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountAreaComponent,
    FormErrorComponent,
    OInputComponent,
    ReactiveFormsModule,
    SubmitDirective,
    TextDirective,
  ],
  template: `
    <app-account-area heading="ZELBO.account.personal-information">
      <form class="card" [formGroup]="form" (ngSubmit)="onFormSubmitted()">
        <h2 coreText="ZELBO.personal-information.sections.unlock.title"></h2>
        <core-o-input
          id="currentPassword"
          name="currentPassword"
          autocomplete="current-password"
          label="ZELBO.personal-information.form.current_password.label"
          placeholder="ZELBO.personal-information.form.current_password.placeholder"
          canRevealPassword
          [type]="types.Password"
          formControlName="currentPassword"
        />
        <core-form-error [sending]="sending" />
        <button
          class="btn btn-primary btn-block"
          [coreSubmit]="sending"
          coreText="ZELBO.personal-information.sections.unlock.cta.submit"
        ></button>
      </form>
    </app-account-area>
  `,
  styles: `
    .card {
      max-width: 32rem;
      margin-inline: auto;
    }
  `,
})
export class AccountPasswordUnlockComponent extends DefaultAccountPasswordUnlockComponent {}
