/*
 * Lets a member sign in with the password form it inherits, or enter a card number to start a
 * registration. Both forms are computed from the programme's validators, so neither exists until
 * those are loaded. A submitted card number is first checked through the card service with a
 * captcha token, and the answer of that check then starts the registration.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { sentCardNumber } from '../../api/form-fields';
import { formSending } from '../../forms/form-sending';
import { WebSettingsValidationRulesNames as Rules } from '../../forms/program-validators.service';
import { SettingsService } from '../../programme/settings.service';
import { CardCheckService } from './card-check.service';
import { cardNumberText, PasswordLogin } from './password-login';

/** Sign-in form, and card form for new members */
@Component({
  selector: 'core-login',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLoginComponent extends PasswordLogin {
  private readonly cards = inject(CardCheckService);

  readonly program = inject(SettingsService).definition;
  protected readonly canRegister = this.cards.canRegister;
  protected readonly canRegisterWithoutCard = this.cards.canRegisterWithoutCard;
  /** The programme has no passwords. */
  protected readonly hasSingleSignOnOnly = computed(() => {
    const ways = Object.entries(this.program()?.modules?.['login_type']?.value ?? {})
      .filter(([, isOffered]) => isOffered)
      .map(([way]) => way);
    // Compares the whole list of offered ways: `login_sso` alone matches, but a second way gives
    // text with a comma, and a programme not yet loaded gives empty text. Both of these are false.
    return ways.join() === 'login_sso';
  });

  readonly checkCardForm = computed(() => {
    const validators = this.validators();
    return validators === undefined
      ? undefined
      : new FormGroup({ cardNumber: cardNumberText(validators?.[Rules.CARD]) });
  });
  readonly cardCheck = formSending();

  onCheckCardFormSubmitted(): void {
    const form = this.checkCardForm();
    if (!form) return;
    // Read once at submission, so that the check and the registration use the same number.
    const cardNumber = sentCardNumber(form.getRawValue().cardNumber);
    this.cardCheck.send(form, (token) => this.cards.check(cardNumber, token), {
      captcha: true,
      done: (answer) => this.cards.register(cardNumber, answer),
    });
  }

  protected registerWithoutCard(): void {
    void this.cards.registerWithoutCard();
  }
}
