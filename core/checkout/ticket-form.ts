import { signal } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { format, isValid, parseISO } from 'date-fns';
import { asFlag } from '../api/answer-readers';
import type { ProductPersonalization, TicketPersonalization } from '../cart/checkout.model';
import { formSending } from '../forms/form-sending';
import { withTidyText } from '../forms/tidy-text';

/** The ticket is loaded onto the holder's card. */
const RECHARGE = 'RECHARGEMENT';

const NAME = [
  Validators.required,
  withTidyText(Validators.pattern(/^[\p{Script=Latin}' -]{2,255}$/u)),
];

/** Local date as "2026-07-14" */
function dayOf(text: string | null | undefined): string | null {
  const date = parseISO(text ?? '');
  return isValid(date) ? format(date, 'yyyy-MM-dd') : null;
}

type Holder = 'keycard' | 'firstname' | 'lastname' | 'birthdate' | 'startAt';

/** Form for the holder of one ticket. */
export class TicketForm {
  readonly sending = formSending();
  readonly form;
  /** Called after the first save. Undefined for a ticket of an earlier visit, which has no draft. */
  endDraft?: () => void;
  /** Shown as a summary */
  readonly isFolded = signal(false);
  /** Set after the first save */
  readonly id = signal<number | null>(null);
  /** JSON of the holder as last saved */
  private readonly saved = signal<string | null>(null);

  constructor(
    readonly line: ProductPersonalization,
    readonly ticket: TicketPersonalization,
    /** Name of its draft */
    readonly draft: string,
  ) {
    const ruleOf = (name: Holder) => (this.asksFor(name) ? Validators.required : null);
    const { id, firstname, lastname, birthdate, start_at, insurance } = ticket;
    this.form = new FormGroup({
      firstname: new FormControl(firstname ?? null, this.asksFor('firstname') ? NAME : null),
      lastname: new FormControl(lastname ?? null, this.asksFor('lastname') ? NAME : null),
      birthdate: new FormControl(dayOf(birthdate), ruleOf('birthdate')),
      startAt: new FormControl(dayOf(start_at), ruleOf('startAt')),
      insurance: new FormControl(asFlag(insurance) ?? Boolean(insurance)),
      keycard: new FormControl<string | null>(null, ruleOf('keycard')),
    });
    if (id) this.keep(this.holder, id);
  }

  /** Whether the view has this field. The product decides it. */
  asksFor(name: string): boolean {
    const needs = this.line.product.product_detail;
    const asked: Readonly<Record<Holder, boolean | undefined>> = {
      keycard: needs.eb_type === RECHARGE,
      firstname: needs.firstname_required,
      lastname: needs.lastname_required,
      birthdate: needs.birthdate_required,
      startAt: needs.session_start_required,
    };
    return asked[name as Holder] ?? false;
  }

  get isSaved(): boolean {
    return this.form.valid && this.saved() === JSON.stringify(this.holder);
  }

  /** The request's fields, without empty ones. */
  get holder(): Record<string, unknown> {
    const typed = this.form.getRawValue();
    const insurance = typed.insurance ? this.ticket.insurances?.[0]?.article_id : null;
    return Object.fromEntries(
      Object.entries({ ...typed, insurance }).filter(([, value]) => (value ?? '') !== ''),
    );
  }

  keep(holder: Record<string, unknown>, id: number | null): void {
    this.id.set(id);
    this.saved.set(JSON.stringify(holder));
  }
}
