import { signal } from '@angular/core';

export type PaymentState =
  /** Waits for the payment link */
  | 'loading'
  | 'choosing'
  /** A payment was submitted: no other can be. */
  | 'pending'
  /** The member is back from the payment page: the API is asked for the outcome. */
  | 'checking'
  /** The cart cannot be paid. Nothing was ordered. */
  | 'failed'
  /** No outcome after a minute: the payment may still go through. */
  | 'unknown';

export type PaymentEvent =
  /** The payment link arrived, or was refused. */
  | 'offered'
  | 'refused'
  | 'submitted'
  /** Nothing was paid: the same choice can be submitted again. */
  | 'stopped'
  /** Back from the payment page, in the phone shell */
  | 'returned'
  | 'undecided'
  /** A new payment link is needed. */
  | 'restarted';

const moves: Readonly<Record<PaymentState, Partial<Record<PaymentEvent, PaymentState>>>> = {
  loading: { offered: 'choosing', refused: 'failed' },
  choosing: { submitted: 'pending', restarted: 'loading' },
  pending: { stopped: 'choosing', returned: 'checking', restarted: 'loading' },
  checking: { undecided: 'unknown', restarted: 'loading' },
  failed: { restarted: 'loading' },
  unknown: { returned: 'checking', restarted: 'loading' },
};

/** State machine of a payment. Check the result of `tell` before acting on an event. */
export class PaymentProgress {
  private readonly current = signal<PaymentState>('loading');

  readonly state = this.current.asReadonly();

  /** Returns false for an event that does not fit the current state, such as a second tap. */
  tell(event: PaymentEvent): boolean {
    const next = moves[this.current()][event];
    if (next) this.current.set(next);
    return !!next;
  }
}
