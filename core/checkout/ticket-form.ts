import { signal } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { format, isValid, parseISO } from 'date-fns';
import type { ProductPersonalization, TicketPersonalization } from '../cart/checkout.model';
import { formSending } from '../forms/form-sending';

/** The ticket is loaded onto the holder's card. */
const RECHARGE = 'RECHARGEMENT';

const NAME = [Validators.required, Validators.pattern(/^[\p{Script=Latin}'’ -]{2,255}$/u)];

/** Local date as "2026-07-14" */
function dayOf(text: string | null | undefined): string | null {
  const date = parseISO(text ?? '');
  return isValid(date) ? format(date, 'yyyy-MM-dd') : null;
}

const ruleIf = (isNeeded: boolean | undefined) => (isNeeded ? Validators.required : null);

/** Form for the holder of one ticket. */
export class TicketForm {
  readonly sending = formSending();
  readonly form;
  /** Shown as a summary, saved or not. */
  readonly isFolded = signal(false);
  /** Set after the first save */
  readonly id = signal<number | null>(null);
  /** JSON of the holder as last saved */
  private readonly saved = signal<string | null>(null);

  constructor(
    readonly line: ProductPersonalization,
    private readonly ticket: TicketPersonalization,
  ) {
    const needs = line.product.product_detail;
    const { id, firstname, lastname, birthdate, start_at, insurance } = ticket;
    this.form = new FormGroup({
      firstname: new FormControl(firstname ?? null, needs.firstname_required ? NAME : null),
      lastname: new FormControl(lastname ?? null, needs.lastname_required ? NAME : null),
      birthdate: new FormControl(dayOf(birthdate), ruleIf(needs.birthdate_required)),
      startAt: new FormControl(dayOf(start_at), ruleIf(needs.session_start_required)),
      insurance: new FormControl(Boolean(insurance)),
      keycard: new FormControl<string | null>(null, ruleIf(this.needsKeycard)),
    });
    if (id) this.keep(this.holder, id);
  }

  get needsKeycard(): boolean {
    return this.line.product.product_detail.eb_type === RECHARGE;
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
