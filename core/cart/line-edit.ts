import { inject, signal, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, switchMap } from 'rxjs';
import { UNKNOWN_FAILURE } from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import { CartEditService, type CartEdit } from './cart-edit.service';

/** A text or text key, and its parameters */
interface Refusal {
  key: string;
  params?: object;
}

export interface LineEdit {
  /** The requested quantity, until the store holds it or the shop refuses */
  readonly pendingQuantity: Signal<number | null>;
  /** Why the latest change was refused */
  readonly refusal: Signal<Refusal | null>;
  send(edit: CartEdit): void;
  /** For a change that breaks a known limit, and is not sent */
  refuse(reason: Refusal): void;
}

/** Changes one line of a cart and tracks the latest change. */
export function injectLineEdit(): LineEdit {
  const edits = inject(CartEditService);
  const failureText = inject(FailureText);
  const changes$ = new Subject<CartEdit>();
  const pendingQuantity = signal<number | null>(null);
  const refusal = signal<Refusal | null>(null);
  const refuse = (reason: Refusal) => {
    refusal.set(reason);
    edits.onLineRefused();
  };

  changes$
    .pipe(
      switchMap((edit) => edits.editLine(edit)),
      takeUntilDestroyed(),
    )
    .subscribe((outcome) => {
      pendingQuantity.set(null);
      if (outcome.isDone) return;
      const { answer } = outcome;
      refuse({
        key: failureText.reason(answer, { messageFirst: true }) ?? UNKNOWN_FAILURE,
        params: (answer?.content as object | null | undefined) ?? undefined,
      });
    });

  return {
    pendingQuantity: pendingQuantity.asReadonly(),
    refusal: refusal.asReadonly(),
    refuse,
    send: (edit) => {
      refusal.set(null);
      pendingQuantity.set(edit.payload.quantity);
      changes$.next(edit);
    },
  };
}
