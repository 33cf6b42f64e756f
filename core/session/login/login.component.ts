import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import { catchError, map, switchMap, take, tap } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { checkViewWith } from '../../forms/fields/control-changes';
import { WebSettingsValidationRulesNames as Rules } from '../../forms/program-validators.service';
import { type ApiAnswer, failureKey, refuseUnless } from '../../api/api-answer';
import { SettingsService } from '../../programme/settings.service';
import { StorageService } from '../../device/storage.service';
import { AuthenticationService, type CheckCardAnswer } from '../authentication.service';
import { PasswordLogin, requiredText } from './password-login';

/** An answer that lets its card start a registration. */
type AcceptedCard = ApiAnswer & { content: { card: unknown; create_token: string } };

/** Members sign in here; who comes for the first time shows a card number and goes on to register. */
@Component({
  selector: 'core-login',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLoginComponent extends PasswordLogin {
  private readonly authentication = inject(AuthenticationService);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);

  readonly program = toSignal(
    inject(SettingsService)
      .getSetting()
      .pipe(
        take(1),
        map(({ definition }) => definition),
      ),
  );

  readonly checkCardForm = computed(() => {
    const validators = this.validators();
    return validators === undefined
      ? undefined
      : new FormGroup({ cardNumber: requiredText(validators?.[Rules.CARD]) });
  });

  readonly isCheckCardFormSubmitting = signal(false);

  constructor() {
    super();
    checkViewWith(this.checkCardForm);
  }

  onCheckCardFormSubmitted(): void {
    const form = this.checkCardForm();
    if (!form?.valid) return;
    const { cardNumber } = form.getRawValue();
    // The captcha now works for this form.
    this.isLoginFormSubmitting.set(false);
    this.sendWithToken((token) => {
      this.isCheckCardFormSubmitting.set(true);
      this.authentication
        .checkCard(cardNumber, token)
        .pipe(
          refuseUnless(isAccepted),
          tap(() => this.trackCheck(true, '')),
          catchError((failure: { error?: ApiAnswer | null }) => {
            this.trackCheck(false, failure.error?.message);
            throw failure;
          }),
          // The registration opens only for who has both.
          switchMap(({ content }) =>
            Promise.all([
              this.storage.setItem('cardNumber', cardNumber),
              this.storage.setItem('createToken', content.create_token),
            ]),
          ),
          takeUntilDestroyed(this.destroyRef),
        )
        .subscribe({
          next: () => void this.router.navigateByUrl('/register/information'),
          error: (failure: unknown) => {
            this.handleFormError(failureKey(failure));
            this.isCheckCardFormSubmitting.set(false);
          },
        });
    });
  }

  /** `message` is the key of the text that says what is wrong with the card. */
  handleFormError(message: string): void {
    this.deactivateUser.set(false);
    this.checkCardForm()?.setErrors({ serverError: message });
  }

  private trackCheck(success: boolean, message: string | undefined): void {
    this.store.dispatch(
      SendTrack({
        tagId: TrackingTags.Regis_2,
        kValue: -1,
        value: { State_BoolSuccess: success, State_ApiReturnMessage: message },
      }),
    );
  }
}

function isAccepted(answer: CheckCardAnswer): answer is AcceptedCard {
  const { message_code, content } = answer ?? {};
  return message_code === 'success' && !!(content?.card && content.create_token);
}
