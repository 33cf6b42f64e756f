import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { map } from 'rxjs';
import { FailureText } from '../api/failure-text';
import { formSending } from '../forms/form-sending';
import { InputTypes } from '../forms/input-types';
import { PersonalInformationService } from './personal-information.service';
import { UnlockedMemberService } from './unlocked-member.service';

/** Asks for the password to unlock the personal data. */
@Component({
  selector: 'core-account-password-unlock',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountPasswordUnlockComponent {
  private readonly failureText = inject(FailureText);
  private readonly information = inject(PersonalInformationService);
  private readonly router = inject(Router);
  private readonly unlocked = inject(UnlockedMemberService);

  protected readonly types = InputTypes;
  protected readonly sending = formSending();

  readonly form = new FormGroup({
    currentPassword: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  onFormSubmitted(): void {
    const unlock = () =>
      this.information
        .getInformation({ password: this.form.getRawValue().currentPassword })
        .pipe(map((content) => ({ content })));
    void this.sending.send(this.form, unlock, {
      done: async ({ content }) => {
        await this.unlocked.keep(content);
        await this.router.navigate(['/account/personal-information']);
      },
      reason: (answer) => answer?.message || this.failureText.reason(answer),
    });
  }
}
