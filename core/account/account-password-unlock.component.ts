/*
 * Exchanges the password for the member's full record, keeps that record for the
 * personal-information page, and goes there. The record has to be kept before the navigation,
 * because the next page reads it from storage to decide whether its form is unlocked.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { formSending } from '../forms/form-sending';
import { InputTypes } from '../forms/input-types';
import { GetUserSuccess } from '../session/user.actions';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { PersonalInformationService } from './personal-information.service';
import { UnlockedMemberService } from './unlocked-member.service';

/** Asks for the password to unlock the personal data. */
@Component({
  selector: 'core-account-password-unlock',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountPasswordUnlockComponent {
  private readonly information = inject(PersonalInformationService);
  private readonly router = inject(Router);
  private readonly unlocked = inject(UnlockedMemberService);
  private readonly store = inject(Store);
  private readonly user = this.store.selectSignal(selectAuthenticatedUser);

  protected readonly types = InputTypes;
  protected readonly sending = formSending();

  readonly form = new FormGroup({
    currentPassword: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  onFormSubmitted(): void {
    const unlock = () =>
      this.information.getInformation({ password: this.form.getRawValue().currentPassword });
    // send gets the request as a function, which reads the password only when it is called.
    void this.sending.send(this.form, unlock, {
      done: async (member) => {
        // The response may lack the id, by which the next page recognises the record.
        const known = this.user() || undefined;
        // An answer without an id, for the stored user 7, is kept under 7.
        const id = member.id ?? known?.id ?? null;
        await this.unlocked.keep({ ...member, id });
        // Consents may have changed elsewhere, such as by the newsletter's link.
        const record = { ...known, ...member, id, update_token: undefined };
        // The token stays out of the store: the undefined written last replaces the one that came
        // with the answer.
        this.store.dispatch(GetUserSuccess(record));
        // Replacing the history entry keeps "Back" from returning to the password question.
        await this.router.navigate(['/account/personal-information'], { replaceUrl: true });
      },
    });
  }
}
