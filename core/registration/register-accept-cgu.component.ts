/*
 * Collects the consents that complete a registration through single sign-on. The constructor
 * gathers the provider's data, the broker's open consents, the programme's newsletter setting and
 * its validators, and builds the form from them once. onFormSubmitted() merges the form with the
 * provider's data into one request, which goes through the store. The form stays undefined until
 * everything has arrived, or for good if the provider's data lacks an id.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Actions } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, forkJoin, of, switchMap, take } from 'rxjs';
import { asFlag } from '../api/answer-readers';
import { FailureText } from '../api/failure-text';
import { DraftService } from '../device/draft.service';
import { formSending } from '../forms/form-sending';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames as Rules,
} from '../forms/program-validators.service';
import { OptInService, type PointOfContactOptIn } from '../opt-ins/opt-in.service';
import { ENVIRONMENT } from '../programme/environment';
import { ModulesService } from '../programme/modules.service';
import { OAuthService, type SsoTerms } from '../session/single-sign-on/oauth.service';
import { RewardPointsRegister, type RewardPointsRegisterRequest } from './register.actions';
import { registerThrough } from './registration-attempt';

/** The consents, with one field for each open consent of the broker */
type TermsForm = FormGroup<{
  /**
   * The value of the checkbox as 1 or 0, which is not yet the consent: see getRequest().
   */
  optIn: FormControl<number>;
  acceptCguPm: FormControl<boolean>;
  acceptCguPp: FormControl<boolean>;
  [optIn: `poc_opt_in_${string}`]: FormControl<boolean>;
}>;

/**
 * Shown if the failure texts have nothing for the answer.
 */
const REFUSED = 'ZELBO.register.user.rewardpoints.api.error';

/**
 * Last step of a registration through single sign-on: accepts the terms. The provider has sent all
 * other data.
 */
@Component({
  selector: 'core-register-accept-cgu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRegisterAcceptCguComponent {
  private readonly actions$ = inject(Actions);
  private readonly documents = `${inject(ENVIRONMENT).assetsPublicUrl}/medias/documents`;
  private readonly drafts = inject(DraftService);
  private readonly failures = inject(FailureText);
  private readonly store = inject(Store);

  protected readonly sending = formSending();

  readonly form = signal<TermsForm | undefined>(undefined);
  /** The provider's data; empty without a registration */
  private readonly terms = signal<SsoTerms>({});
  /** Another customer of the insurer may use the device next. */
  private readonly draft = computed(() => `terms-${this.terms().otherIdToUse}`);
  /**
   * True if the provider's data lacks one of the two ids that a registration needs.
   */
  readonly isUnknown = signal(false);

  /** Terms to accept, as a member and for the broker (`Poc`: point of contact) */
  readonly cguUser = computed(() => !!this.terms().askCguUser);
  readonly cguPoc = computed(() => !!this.terms().askCguPoc);
  /**
   * Null if the provider named no file.
   */
  readonly fileCguUser = computed(() => this.addressOf(this.terms().fileCguUser));
  readonly fileCguPoc = computed(() => this.addressOf(this.terms().fileCguPoc));
  readonly userExternalState = computed(() => this.terms().externalState);
  readonly pocOptIns = signal<readonly PointOfContactOptIn[]>([]);
  /** False if the checkbox refuses the newsletter */
  readonly optIn = signal(true);

  constructor() {
    const optIns = inject(OptInService);
    // forkJoin below waits until its sources complete. Without take(1), a source that stays open
    // would keep the form from appearing.
    const validators$ = inject(ProgramValidatorsService).getValidators().pipe(take(1));
    const cgu$ = inject(ModulesService).getModuleValueOnce('cgu');

    inject(OAuthService)
      .getTerms()
      .pipe(
        switchMap((terms) => {
          // Without a broker there is nothing to ask for. The empty list still lets the data
          // through to the check of the ids below.
          const { pocInternalIdToUse: id } = terms;
          const pocOptIns$ = id
            ? optIns.listPointOfContactOptIns(id).pipe(
                // The terms can be accepted without the broker's consents.
                catchError(() => of([])),
              )
            : of([]);
          return forkJoin([of(terms), pocOptIns$, cgu$, validators$]);
        }),
        takeUntilDestroyed(),
      )
      .subscribe(([terms, pocOptIns, cgu, validators]) => {
        if (!terms.otherIdToUse || !terms.pocInternalIdToUse) {
          this.isUnknown.set(true);
          return;
        }
        // Accepts 1 as a number or as text. A missing setting is not equal to 1 and means opt-in.
        const isOptOut = Number(cgu?.['optout']) === 1;
        // Keeps consents that have a label and no decision yet, where null and undefined both
        // count as open. One with was_accepted: false has been decided and is left out.
        const undecided = pocOptIns.filter(
          ({ label, was_accepted }) => label && (was_accepted ?? null) === null,
        );
        // A checkbox that starts empty. If it is asked for, it must be ticked before the form is
        // valid; otherwise it may stay empty.
        const yes = (isAsked: boolean) =>
          new FormControl(false, {
            nonNullable: true,
            validators: isAsked ? Validators.requiredTrue : [],
          });
        const isOptIn = validators?.[Rules.OPT_IN];
        // Has to come before the form is built: cguPoc, cguUser and the name of the draft are
        // computed from the terms. With the initial empty terms no consent would be required, and
        // the draft would be called `terms-undefined`.
        this.terms.set(terms);
        this.pocOptIns.set(undecided);
        this.optIn.set(!isOptOut);
        // acceptCguPm stands for the broker's terms and acceptCguPp for the member's. getRequest()
        // sends them as cguPoc and cguUser. The newsletter box starts at 0 if it refuses and at 1
        // otherwise, so both start as consent.
        const form: TermsForm = new FormGroup({
          optIn: new FormControl(isOptOut ? 0 : 1, {
            nonNullable: true,
            validators: isOptIn ? [isOptIn] : [],
          }),
          acceptCguPm: yes(this.cguPoc()),
          acceptCguPp: yes(this.cguUser()),
          ...Object.fromEntries(undecided.map(({ code }) => [`poc_opt_in_${code}`, yes(false)])),
        });
        this.drafts.follow(this.draft(), form);
        this.form.set(form);
      });
  }

  onFormSubmitted(): void {
    const form = this.form();
    if (!form) return;
    // Builds the request when the sending starts, so that it has the values of that moment. The
    // draft has the same name as in the constructor.
    const register = () => {
      const rewardPointsRegisterRequest = this.getRequest(form);
      return registerThrough(
        this.store,
        this.actions$,
        RewardPointsRegister({ rewardPointsRegisterRequest }),
      ).pipe(this.drafts.sending(this.draft()));
    };
    this.sending.send(form, register, {
      // Looks for the most specific text first. For the code `busy` it tries `register.busy`, then
      // `busy` itself, and at last the general text.
      reason: (answer) =>
        this.failures.reason({ message_code: `register.${answer?.message_code}` }) ??
        this.failures.reason(answer) ??
        REFUSED,
      canRepeat: true,
    });
  }

  /**
   * Joins the provider's data with the answers. Where the checkbox refuses the newsletter, a
   * ticked 1 is sent as 0 and an empty 0 as 1; otherwise the value is sent unchanged. The broker's
   * consents are listed with code and label, and count as refused if their box was not ticked.
   */
  private getRequest(form: TermsForm): RewardPointsRegisterRequest {
    const terms = this.terms();
    // After the three fixed fields are taken out, the rest holds only the `poc_opt_in_` fields.
    const { optIn, acceptCguPm, acceptCguPp, ...brokers } = form.getRawValue();
    const answers: Partial<Record<string, boolean>> = brokers;
    return {
      otherId: terms.otherIdToUse ?? '',
      pocInternalId: terms.pocInternalIdToUse ?? '',
      pocName: terms.pocName,
      creationDate: terms.creationDate,
      nbEmployees: terms.nbEmployees,
      naf: terms.naf,
      siret: terms.siret,
      zipcode: terms.zipcode,
      phone: terms.phone,
      userExternalState: asFlag(terms.externalState) ?? false,
      userOtherState: asFlag(terms.otherState) ?? false,
      newPoc: terms.newPoc ? 1 : 0,
      newUser: terms.newUser ? 1 : 0,
      cguPoc: acceptCguPm,
      cguUser: acceptCguPp,
      // If the checkbox refuses, its value is inverted.
      optIn: this.optIn() ? optIn : Number(optIn !== 1),
      poc_opt_ins: this.pocOptIns().map(({ code, label }) => ({
        code,
        label,
        was_accepted: answers[`poc_opt_in_${code}`] ?? false,
      })),
    };
  }

  /**
   * The name is encoded as a single part of the path: `a b/c.pdf` becomes `a%20b%2Fc.pdf`, so a
   * slash in it does not lead to another folder.
   */
  private addressOf(filename: string | undefined): string | null {
    return filename ? `${this.documents}/${encodeURIComponent(filename)}` : null;
  }
}
