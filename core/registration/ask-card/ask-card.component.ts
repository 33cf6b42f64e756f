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

type Field = FormControl<string | number | null>;

const field = (...checks: (ValidatorFn | undefined)[]): Field =>
  new FormControl<string | number | null>(
    null,
    checks.filter((check) => check !== undefined),
  );

/** What everybody tells, in the order in which it is sent. */
const askCardForm = (validators: ProgramValidators | null) => {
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
  /** Members say why; visitors, which kind of card they want. */
  reason?: Field;
  ask_physical_card?: Field;
  contract_number?: Field;
}

/** Fields that a chosen place fills in, by the first type of its parts. */
const PARTS = { postal_code: 'zipcode', locality: 'city', country: 'country' } as const;

/** Anybody can ask for a card here: a visitor for the first one, a member for another. */
@Component({
  selector: 'core-ask-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAskCardComponent {
  private readonly service = inject(AskCardService);

  protected readonly types = InputTypes;
  protected readonly birthdayAvailableYears = DateService.getAvailableYears();
  protected readonly sending = formSending();

  /** Absent until it is known what the programme accepts, and whether a member asks. */
  readonly form = signal<FormGroup<AskCardControls> | undefined>(undefined);
  readonly reasons = signal<readonly AskCardReason[]>([]);
  readonly askedCard = signal(false);

  /** What the chosen place has filled in: it goes with the place, unless somebody has changed it. */
  private filled: Partial<Record<'zipcode' | 'city' | 'country', string>> = {};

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
    combineLatest([form$, isMember$])
      .pipe(takeUntilDestroyed())
      .subscribe(([form, { isMember, reasons }]) => {
        this.reasons.set(reasons);
        // Of somebody who signs in or out meanwhile, only what both are asked stays.
        const number = form.controls.contract_number ?? field();
        for (const name of ['reason', 'ask_physical_card', 'contract_number'] as const) {
          form.removeControl(name);
        }
        if (!isMember) form.addControl('ask_physical_card', field(Validators.required));
        if (reasons.length) form.addControl('reason', field(Validators.required));
        if (!isMember || reasons.length) form.addControl('contract_number', number);
        this.form.set(form);
      });
  }

  onFormSubmitted(): void {
    const form = this.form();
    if (!form) return;
    this.sending.send(form, () => this.service.askCard(form.getRawValue()), {
      done: () => this.askedCard.set(true),
      fieldError: (name) => name,
    });
  }

  /** Takes over what the chosen place tells, and leaves alone what it does not. */
  protected autocompletePlace({ components }: FoundPlace): void {
    const form = this.form();
    if (!form) return;
    const partOf = (type: string) => components.find(({ types }) => types[0] === type)?.long_name;
    const street = [partOf('street_number'), partOf('route')].filter(Boolean).join(' ');
    form.controls.address.setValue(street);
    for (const [type, name] of Object.entries(PARTS)) {
      const part = partOf(type);
      if (part === undefined) continue;
      this.filled[name] = part;
      form.controls[name].setValue(part);
    }
  }

  /** The address has been emptied: the rest of its place goes too, but nothing that was typed. */
  protected clearPlace(): void {
    for (const [name, part] of Object.entries(this.filled)) {
      const control = this.form()?.get(name);
      if (control?.value === part) control.setValue('');
    }
    this.filled = {};
  }
}
