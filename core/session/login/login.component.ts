import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import { tap } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { formSending } from '../../forms/form-sending';
import { WebSettingsValidationRulesNames as Rules } from '../../forms/program-validators.service';
import { answerOf, type ApiAnswer, refuseUnless } from '../../api/api-answer';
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

  readonly program = inject(SettingsService).definition;

  readonly checkCardForm = computed(() => {
    const validators = this.validators();
    return validators === undefined
      ? undefined
      : new FormGroup({ cardNumber: requiredText(validators?.[Rules.CARD]) });
  });
  readonly cardCheck = formSending();

  onCheckCardFormSubmitted(): void {
    const form = this.checkCardForm();
    if (!form) return;
    const { cardNumber } = form.getRawValue();
    const check = (token: string) =>
      this.authentication.checkCard(cardNumber, token).pipe(
        refuseUnless(isAccepted),
        tap({
          next: () => this.trackCheck(true, ''),
          error: (failure: unknown) => this.trackCheck(false, answerOf(failure)?.message),
        }),
      );
    this.cardCheck.send(form, check, {
      captcha: true,
      done: async ({ content }) => {
        // The registration opens only for who has both.
        await Promise.all([
          this.storage.setItem('cardNumber', cardNumber),
          this.storage.setItem('createToken', content.create_token),
        ]);
        await this.router.navigateByUrl('/register/information');
      },
    });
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
