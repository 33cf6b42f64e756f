import { signal } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { format, isValid, parseISO } from 'date-fns';
import type { ProductPersonalization, TicketPersonalization } from '../cart/checkout.model';
import { formSending } from '../forms/form-sending';

/** Loaded onto a card that the holder has, instead of printed */
const RECHARGE = 'RECHARGEMENT';

const NAME = [Validators.required, Validators.pattern(/^[\p{Script=Latin}'’ -]{2,255}$/u)];

/** The day as it is on this device: "2026-07-14" */
function dayOf(text: string | null | undefined): string | null {
  const date = parseISO(text ?? '');
  return isValid(date) ? format(date, 'yyyy-MM-dd') : null;
}

const ruleIf = (isNeeded: boolean | undefined) => (isNeeded ? Validators.required : null);

/** Whom one ticket is for: its form, and how far the member is with it. */
export class TicketForm {
  readonly sending = formSending();
  readonly form;
  /** Out of sight behind its summary, which says nothing of whether it is saved. */
  readonly isFolded = signal(false);
  /** From the first save on */
  readonly id = signal<number | null>(null);
  /** What the API holds, as text to compare with */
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

  /** Nothing in the form differs from what the API holds. */
  get isSaved(): boolean {
    return this.form.valid && this.saved() === JSON.stringify(this.holder);
  }

  /** What the API is told. What was not filled in stays out. */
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
