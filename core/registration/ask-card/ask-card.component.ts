/*
 * Builds the card request form, adapts it to the session and sends it. The programme's validation
 * rules give one form with the common fields, and the sign-in state then decides which extra
 * fields are attached to it. This same form object is reused when the session changes, which is
 * how typed values survive a sign-in or sign-out. Subclasses supply the template and may pass on a
 * chosen place, whose parts are written into the form and remembered so that they can be taken
 * back.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { Store } from '@ngrx/store';
import {
  catchError,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  of,
  switchMap,
  take,
} from 'rxjs';
import { DraftService } from '../../device/draft.service';
import { DateService } from '../../forms/date.service';
import { formSending } from '../../forms/form-sending';
import { InputTypes } from '../../forms/input-types';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames as Rules,
  type ProgramValidators,
} from '../../forms/program-validators.service';
import { selectUser } from '../../session/user.selectors';
import type { FoundPlace } from '../google-autocomplete.service';
import { AskCardService, type AskCardReason } from './ask-card.service';

/**
 * Key shared by following the form and sending it, so both concern the same draft.
 */
const DRAFT = 'ask-card';

type Field = FormControl<string | number | null>;

/**
 * Drops undefined checks, so callers can pass a rule that the programme may not define.
 */
const field = (...checks: (ValidatorFn | undefined)[]): Field =>
  new FormControl<string | number | null>(
    null,
    checks.filter((check) => check !== undefined),
  );

/** Fields for members and visitors, in the order of the request */
const askCardForm = (validators: ProgramValidators | null) => {
  // Without a rule, or without any validators of the programme, only the required check remains,
  // as for city and country.
  const needed = (rule?: Rules) => field(Validators.required, rule && validators?.[rule]);
  return new FormGroup<AskCardControls>({
    civility: needed(Rules.CIVILITY),
    firstname: needed(Rules.NAME),
    lastname: needed(Rules.NAME),
    birthday: needed(Rules.DATE),
    address: needed(Rules.ADDRESS),
    zipcode: needed(Rules.ZIPCODE),
    city: needed(),
    country: needed(),
    phone: needed(Rules.PHONE),
    email: needed(Rules.EMAIL),
  });
};

interface AskCardControls {
  civility: Field;
  firstname: Field;
  lastname: Field;
  birthday: Field;
  address: Field;
  zipcode: Field;
  city: Field;
  country: Field;
  phone: Field;
  email: Field;
  /** Members choose a reason, visitors the type of card. */
  reason?: Field;
  ask_physical_card?: Field;
  contract_number?: Field;
}

/** Form fields by type of address component */
const PARTS = { postal_code: 'zipcode', locality: 'city', country: 'country' } as const;

/** Form with which members and visitors request a card */
@Component({
  selector: 'core-ask-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAskCardComponent {
  private readonly drafts = inject(DraftService);
  private readonly service = inject(AskCardService);

  protected readonly types = InputTypes;
  protected readonly birthdayAvailableYears = DateService.getAvailableYears();
  protected readonly sending = formSending();

  /** Undefined until the programme's rules and the session are loaded */
  readonly form = signal<FormGroup<AskCardControls> | undefined>(undefined);
  readonly reasons = signal<readonly AskCardReason[]>([]);
  readonly askedCard = signal(false);

  /** Values filled in from the chosen place: removed with it, unless they were edited */
  private filled: Partial<Record<'zipcode' | 'city' | 'country', string>> = {};

  /**
   * Has to run in the injection context, which both inject and takeUntilDestroyed need. The form
   * is taken once, whereas the session is watched until the component is destroyed. Waiting for
   * loginChecked keeps a member from being treated as a visitor while the check runs. A change of
   * session drops a pending request for reasons, and a failed one counts as an empty list, so the
   * form still appears.
   */
  constructor() {
    const form$ = inject(ProgramValidatorsService).getValidators().pipe(take(1), map(askCardForm));
    const isMember$ = inject(Store)
      .select(selectUser)
      .pipe(
        filter(({ loginChecked }) => loginChecked),
        map(({ loggedIn }) => loggedIn),
        distinctUntilChanged(),
        switchMap((isMember) =>
          isMember
            ? this.service.getReasons().pipe(
                catchError(() => of([])),
                map((reasons) => ({ isMember, reasons })),
              )
            : of({ isMember, reasons: [] }),
        ),
      );
    // form$ completes after one value, but combineLatest keeps that value, so each later session
    // change arrives with the same form.
    combineLatest([form$, isMember$])
      .pipe(takeUntilDestroyed())
      .subscribe(([form, { isMember, reasons }]) => {
        this.reasons.set(reasons);
        // After a sign-in or sign-out, only the common fields are kept.
        const number = form.controls.contract_number ?? field();
        // addControl doesn't replace an existing control, so old ones are removed first. Adding
        // them again also restores their order at the end of the request.
        for (const name of ['reason', 'ask_physical_card', 'contract_number'] as const) {
          form.removeControl(name);
        }
        if (!isMember) form.addControl('ask_physical_card', field(Validators.required));
        if (reasons.length) form.addControl('reason', field(Validators.required));
        // Visitors always get this field, members only together with a reason. It has no checks,
        // so it may stay empty.
        if (!isMember || reasons.length) form.addControl('contract_number', number);
        // Runs once the extra fields are in place, so the draft service gets the form with the
        // fields of this session.
        this.drafts.follow(DRAFT, form);
        this.form.set(form);
      });
  }

  onFormSubmitted(): void {
    const form = this.form();
    if (!form) return;
    // A function, so the values are read when the request is made. The raw value would include
    // disabled controls too.
    const request = () => this.service.askCard(form.getRawValue()).pipe(this.drafts.sending(DRAFT));
    // Field errors of the API already use the control names, so they are passed through unchanged.
    this.sending.send(form, request, {
      done: () => this.askedCard.set(true),
      fieldError: (name) => name,
    });
  }

  /** Fills in the fields for which the chosen place has a value. */
  protected autocompletePlace({ components }: FoundPlace): void {
    const form = this.form();
    if (!form) return;
    // Only a component's first type counts: one typed "locality, political" is found as
    // "locality", but not as "political".
    const partOf = (type: string) => components.find(({ types }) => types[0] === type)?.long_name;
    const street = [partOf('street_number'), partOf('route')].filter(Boolean).join(' ');
    form.controls.address.setValue(street);
    for (const [type, name] of Object.entries(PARTS)) {
      const part = partOf(type);
      // A part that the place lacks leaves the field, and any earlier record of it, as they are.
      if (part === undefined) continue;
      this.filled[name] = part;
      form.controls[name].setValue(part);
    }
  }

  /** Removes the values filled in from a place. Typed values stay. */
  protected clearPlace(): void {
    for (const [name, part] of Object.entries(this.filled)) {
      const control = this.form()?.get(name);
      // A value that differs from the recorded part was edited: "Brussel" stays if "Bruxelles" was
      // filled in.
      if (control?.value === part) control.setValue('');
    }
    // Forgets the place, so that clearing again can't remove an equal value typed later.
    this.filled = {};
  }
}
