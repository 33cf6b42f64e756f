/*
 * Offers two ways into a registration, each with its own form and its own sending state. The
 * programme's validation rules arrive first and give rise to both forms; `onFormSubmitted` then
 * picks one. The card path checks the number and hands the answer to `CardCheckService` to go on
 * with the registration, while the link path asks for a mail and then hides its form. Both
 * requests need a captcha token.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { sentCardNumber } from '../api/form-fields';
import { formSending } from '../forms/form-sending';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames as Rules,
} from '../forms/program-validators.service';
import { SettingsService } from '../programme/settings.service';
import { CardCheckService } from '../session/login/card-check.service';
import { cardNumberText, requiredText } from '../session/login/password-login';
import { RegisterService } from './register.service';

/** Programme whose tracking events contain the card number */
const CARD_PROGRAM = 107;

/** First step of a registration: with a card number, or with a link sent by mail */
@Component({
  selector: 'core-register-check-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRegisterCheckCardComponent {
  private readonly cards = inject(CardCheckService);
  private readonly program = inject(SettingsService).definition;
  private readonly registration = inject(RegisterService);
  /**
   * The signal is undefined before the first emission, while null is a loaded value that stands
   * for no rules.
   */
  private readonly validators = toSignal(inject(ProgramValidatorsService).getValidators());

  protected readonly canRegisterWithoutCard = this.cards.canRegisterWithoutCard;

  /** Undefined until the programme's rules are loaded */
  readonly forms = computed(() => {
    // The forms are built from this signal alone, so a new set of rules replaces both groups, and
    // what was typed in them is lost.
    const validators = this.validators();
    return validators === undefined
      ? undefined
      : {
          card: new FormGroup({ cardNumber: cardNumberText(validators?.[Rules.CARD]) }),
          link: new FormGroup({ emailSimpleRegister: requiredText(validators?.[Rules.EMAIL]) }),
        };
  });
  protected readonly cardCheck = formSending();
  protected readonly linkRequest = formSending();
  /** False once the mail is sent */
  readonly isSimpleRegisterFormDisplayed = signal(true);

  onFormSubmitted(target: 'check_card' | 'simple_register' = 'check_card'): void {
    const forms = this.forms();
    // A submit before the rules are loaded is ignored.
    if (!forms) return;
    if (target === 'check_card') this.checkCard(forms.card);
    else this.requestLink(forms.link);
  }

  protected registerWithoutCard(): void {
    void this.cards.registerWithoutCard();
  }

  private checkCard(form: FormGroup): void {
    // Read once, before sending: the check and the registration use the same number even if the
    // field changes in between.
    const cardNumber = sentCardNumber((form.getRawValue() as { cardNumber: string }).cardNumber);
    // For programme 107 card 4820 is reported as '4820'; for programme 31, or without a
    // definition, as -1.
    const reported = this.program()?.id === CARD_PROGRAM ? cardNumber : -1;
    this.cardCheck.send(form, (token) => this.cards.check(cardNumber, token, reported), {
      captcha: true,
      // Runs with the answer to the check, which `register` needs beside the number.
      done: (answer) => this.cards.register(cardNumber, answer),
    });
  }

  private requestLink(form: FormGroup): void {
    const { emailSimpleRegister } = form.getRawValue() as { emailSimpleRegister: string };
    this.linkRequest.send(
      form,
      (token) => this.registration.sendSimpleRegisterLink(emailSimpleRegister, token),
      { captcha: true, done: () => this.isSimpleRegisterFormDisplayed.set(false) },
    );
  }
}
