/*
 * Runs the registration form for members with a card, without one, or arriving by link. Each
 * emission of route data and parameters clears the form, tracks the arrival, starts the exchange
 * of a link token if there is one, and then builds a new form from settings, validators, opt-ins,
 * card and stored record. Submitting wraps the form's values in one action, picked by the flags
 * isAutologin and isCardless that this route pass has set. While a link token is exchanged, the
 * form can be shown but not sent.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormControl } from '@angular/forms';
import { ActivatedRoute, type Data, type ParamMap } from '@angular/router';
import { Actions } from '@ngrx/effects';
import { Store, type Action } from '@ngrx/store';
import {
  catchError,
  combineLatest,
  defer,
  first,
  firstValueFrom,
  forkJoin,
  from,
  type Observable,
  of,
  switchMap,
  take,
} from 'rxjs';
import { answerOf, isVerdict } from '../api/api-answer';
import { DraftService } from '../device/draft.service';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { DateService } from '../forms/date.service';
import { formSending } from '../forms/form-sending';
import { InputTypes } from '../forms/input-types';
import { ProgramValidatorsService } from '../forms/program-validators.service';
import { NativeShellService } from '../native/native-shell.service';
import { OptInService, type OptIn } from '../opt-ins/opt-in.service';
import { SettingsService } from '../programme/settings.service';
import { CARDLESS_DRAFT, CardCheckService } from '../session/login/card-check.service';
import { AutoLogin } from '../session/login.actions';
import { RegistrationStartService } from '../session/registration-start.service';
import { readLiveToken } from '../session/token';
import type { AuthenticatedUser } from '../session/user.model';
import { selectUser } from '../session/user.selectors';
import { registerForm, type RegisterForm } from './register-form';
import {
  AutoLoginRegister,
  CardLessRegister,
  Register,
  SimpleRegister,
  SmoothRegister,
} from './register.actions';
import { registerThrough } from './registration-attempt';

/** Route flags with the value that is tracked for them */
const WAYS = [
  ['isAutologin', 'autologinRegister'],
  ['isOtpRedirect', 'otpRedirect'],
  ['isSimpleRegister', 'simpleRegister'],
] as const;

/**
 * Compared with the message code of a failed sending to set mustCheckCard. COUNTED in the register
 * effects has the same code as a key, so a change of the code concerns both places.
 */
const CARD_CHECK_EXPIRED = 'error.invalid_create_token';

/**
 * Registration form of all ways to register. Links first load the member's data, then open the form
 * again.
 */
@Component({
  selector: 'core-register',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRegisterComponent {
  private readonly actions$ = inject(Actions);
  private readonly cards = inject(CardCheckService);
  private readonly drafts = inject(DraftService);
  private readonly injector = inject(Injector);
  private readonly optInService = inject(OptInService);
  private readonly settings = inject(SettingsService);
  private readonly start = inject(RegistrationStartService);
  private readonly store = inject(Store);
  private readonly validators = inject(ProgramValidatorsService);

  protected readonly types = InputTypes;
  protected readonly sending = formSending();
  protected readonly birthdayAvailableYears = DateService.getAvailableYears();
  protected readonly isNative = inject(NativeShellService).isNativeApp();

  /** Undefined until the programme's rules are loaded */
  readonly form = signal<RegisterForm | undefined>(undefined);
  /** The programme's opt-ins, in its order */
  readonly optIns = signal<readonly OptIn[]>([]);
  /** The last card check has expired. */
  protected readonly mustCheckCard = signal(false);
  /** An answer was lost. A later refusal may be due to the account that it was about. */
  protected readonly mayBeMember = signal(false);

  /** Opened by an autologin link, whose token is sent with the form */
  private isAutologin = false;
  /** The data of a registration link are loading. */
  private isHandingOver = false;
  /**
   * Set by buildForm once the card is known. It decides both whether a captcha is asked for and
   * which action is sent, so the two stay in step.
   */
  private isCardless = false;

  /**
   * The order inside switchMap matters. exchangeLink sets isHandingOver, which buildForm reads, so
   * it runs before. restoreLink may delete the stored card and record, so the form is built only
   * after it has finished; otherwise a previous visitor's data could still fill the form.
   */
  constructor() {
    const { data, paramMap } = inject(ActivatedRoute);
    combineLatest([data, paramMap])
      .pipe(
        switchMap(([flags, params]) => {
          // Takes the old form away at once, so that nothing can be submitted while the next one
          // is loading.
          this.form.set(undefined);
          this.isAutologin = !!flags['isAutologin'];
          this.countArrival(flags);
          this.exchangeLink(flags, params);
          const ready = this.isAutologin ? this.restoreLink() : Promise.resolve();
          return from(ready).pipe(switchMap(() => this.buildForm()));
        }),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /**
   * The id is the key of the control, not a position in the optIns signal. The cast hides that the
   * result is undefined without a form, so call it only when the form is set.
   */
  protected getDynamicOptInControl(optInId: number): FormControl<number | null> {
    return this.form()?.controls.optIns.controls[optInId] as FormControl<number | null>;
  }

  onFormSubmitted(): void {
    const form = this.form();
    if (!form || this.isHandingOver) return;
    this.sending.send(
      form,
      (captchaToken) =>
        registerThrough(this.store, this.actions$, this.getRegisterAction(form, captchaToken)),
      {
        captcha: this.isCardless,
        // Every failure sets mustCheckCard anew, so a different error clears it. mayBeMember is
        // only ever set to true here: a later refusal with a code does not undo the doubt about an
        // earlier lost answer.
        failed: (failure) => {
          const code = answerOf(failure)?.message_code;
          this.mustCheckCard.set(code === CARD_CHECK_EXPIRED);
          // A refused captcha has a code.
          if (failure && !code && !isVerdict(failure)) this.mayBeMember.set(true);
        },
      },
    );
  }

  /**
   * getRawValue also contains the values of disabled controls, which the form's value would leave
   * out. The captcha token goes only into the cardless action and is dropped for the other two.
   */
  private getRegisterAction(form: RegisterForm, reCaptchaToken: string): Action {
    const request = form.getRawValue();
    if (this.isAutologin) return AutoLoginRegister(request);
    return this.isCardless
      ? CardLessRegister({ cardLessRegisterRequest: request, reCaptchaToken })
      : Register(request);
  }

  /**
   * Sends one event for each flag that is set. With isAutologin and isOtpRedirect there are two
   * events, autologinRegister and otpRedirect; with no flag there is a single one with
   * registerStep3.
   */
  private countArrival(flags: Data): void {
    const ways = WAYS.filter(([flag]) => flags[flag]).map(([, name]) => name);
    for (const kValue of ways.length ? ways : ['registerStep3']) {
      this.store.dispatch(SendTrack({ tagId: TrackingTags.Regis_4, kValue }));
    }
  }

  /** Follows the link again after a reload: the form needs its token, which no session stores. */
  private async restoreLink(): Promise<void> {
    // The state can be trusted to hold or lack a token only after the sign-in check, so this waits
    // for loginChecked before it reads jwt.
    const { jwt } = await firstValueFrom(
      this.store.select(selectUser).pipe(first(({ loginChecked }) => loginChecked)),
    );
    const token = jwt || (await this.start.getLinkToken());
    // There are three outcomes. Without a token, or with one that does not ask for first
    // connection data, the stored data are forgotten. A fitting token that only the start service
    // had is followed again by AutoLogin. If the state already has it, nothing is left to do.
    if (!token || !readLiveToken(token)?.need_info_first_connexion) {
      // Removes the data of a previous visitor.
      await this.start.forget();
    } else if (!jwt) {
      this.store.dispatch(AutoLogin({ jwt: token, state: null, data: {}, isTracked: true }));
    }
  }

  private exchangeLink(flags: Data, params: ParamMap): void {
    const createToken = flags['isSmoothRegister'] && params.get('token');
    const simpleRegisterToken = flags['isSimpleRegister'] && params.get('simpleRegisterToken');
    // Recomputed on each route pass, so opening the form without a link token makes it possible to
    // submit again.
    this.isHandingOver = !!(createToken || simpleRegisterToken);
    if (createToken) this.dispatchOnceChecked(SmoothRegister({ createToken }));
    if (simpleRegisterToken) this.dispatchOnceChecked(SimpleRegister({ simpleRegisterToken }));
  }

  /** Waits for the sign-in check, which would overwrite the link's data. */
  private dispatchOnceChecked(action: Action): void {
    // The DestroyRef is passed explicitly because later route emissions run outside an injection
    // context, where takeUntilDestroyed without an argument would throw.
    this.store
      .select(selectUser)
      .pipe(
        first(({ loginChecked }) => loginChecked),
        takeUntilDestroyed(this.injector.get(DestroyRef)),
      )
      .subscribe(() => this.store.dispatch(action));
  }

  /**
   * forkJoin emits only when all its sources have completed, which is why the validators are cut
   * off after their first value.
   */
  private buildForm(): Observable<void> {
    return forkJoin({
      setting: this.settings.getSettingOnce(),
      validators: this.validators.getValidators().pipe(take(1)),
      // Opt-ins are optional.
      optIns: this.optInService.listOptIns().pipe(catchError(() => of([]))),
      card: defer(() => this.start.getCard()),
      stored: defer(() => this.start.getRecord()),
    }).pipe(
      switchMap(async ({ setting: { definition }, validators, optIns, card, stored }) => {
        // A checked card is used even if the programme does not require one.
        this.isCardless = this.cards.isOpen() && !card && !this.isAutologin;
        const user = this.store.selectSignal(selectUser)().user;
        // Compares as text, so the number 4820 matches the string '4820'. Without a card no record
        // matches, and the form starts without known data.
        const isSameCard = (record: AuthenticatedUser | null) =>
          !!card && String(record?.card) === String(card.cardNumber);
        const isNew = this.isAutologin || this.isHandingOver;
        // The signed-in user comes first in the list and wins over the stored record if both have
        // this card. Only that user is then written by keepRecord, as the other record comes from
        // the store of the start service already.
        const known = isNew ? undefined : [user || null, stored].find(isSameCard);
        if (known && known === user) await this.start.keepRecord(known);
        this.optIns.set(optIns.filter(({ userWording }) => userWording));
        // The form receives the unfiltered opt-ins, whereas the signal above leaves out those
        // without wording.
        const form = registerForm({ programId: definition.id, validators, optIns, known });
        // Visitors with different cards may use the device one after the other.
        const cardDraft = card ? `register-${card.cardNumber}` : CARDLESS_DRAFT;
        // Card 4820 gives the draft name register-4820. An autologin link has its own name,
        // whatever card is stored.
        const draft = this.isAutologin ? 'register-link' : cardDraft;
        // During an exchange the form is only provisional and gets replaced, so its values are not
        // tied to a draft.
        if (!this.isHandingOver) this.drafts.follow(draft, form);
        this.form.set(form);
      }),
    );
  }
}
