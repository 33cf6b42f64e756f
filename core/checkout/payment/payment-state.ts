import { signal } from '@angular/core';

/** How far a member is with paying a cart. */
export type PaymentState =
  /** The API is asked what the cart can be paid with. */
  | 'loading'
  | 'choosing'
  /** A choice is on its way: nothing else can be sent until it is settled. */
  | 'pending'
  /** The member is back from the payment page, and the bank is asked what it has decided. */
  | 'checking'
  /** The cart cannot be paid as it is. Nothing has been ordered. */
  | 'failed'
  /** The bank keeps silent: the payment may still go through. */
  | 'unknown';

export type PaymentEvent =
  /** The API has said what the cart can be paid with, or why it cannot. */
  | 'offered'
  | 'refused'
  | 'submitted'
  /** Nothing has left: the same choice can be sent again. */
  | 'stopped'
  /** From the payment page, in the phone shell */
  | 'returned'
  | 'undecided'
  /** What can be chosen has to be asked anew. */
  | 'restarted';

const moves: Readonly<Record<PaymentState, Partial<Record<PaymentEvent, PaymentState>>>> = {
  loading: { offered: 'choosing', refused: 'failed' },
  choosing: { submitted: 'pending', restarted: 'loading' },
  pending: { stopped: 'choosing', returned: 'checking', restarted: 'loading' },
  checking: { undecided: 'unknown', restarted: 'loading' },
  failed: { restarted: 'loading' },
  unknown: { returned: 'checking', restarted: 'loading' },
};

/** The way of one payment. Whoever acts on an event asks first whether it still means something. */
export class PaymentProgress {
  private readonly current = signal<PaymentState>('loading');

  readonly state = this.current.asReadonly();

  /** False, and nothing changes, where the event comes too late, or twice. */
  tell(event: PaymentEvent): boolean {
    const next = moves[this.current()][event];
    if (next) this.current.set(next);
    return !!next;
  }
}
