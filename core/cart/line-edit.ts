import { inject, signal, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, switchMap } from 'rxjs';
import { UNKNOWN_FAILURE } from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import { CartEditService, type CartEdit } from './cart-edit.service';

export interface LineEdit {
  /** The requested quantity, until the store holds it or the shop refuses */
  readonly pendingQuantity: Signal<number | null>;
  /** Why the shop refused: a text or text key, and its parameters */
  readonly refusal: Signal<{ key: string; params?: object } | null>;
  send(edit: CartEdit): void;
}

/** Changes one line of a cart and tracks the latest change. */
export function injectLineEdit(): LineEdit {
  const edits = inject(CartEditService);
  const failureText = inject(FailureText);
  const changes$ = new Subject<CartEdit>();
  const pendingQuantity = signal<number | null>(null);
  const refusal = signal<ReturnType<LineEdit['refusal']>>(null);

  changes$
    .pipe(
      switchMap((edit) => edits.editStored(edit)),
      takeUntilDestroyed(),
    )
    .subscribe((outcome) => {
      pendingQuantity.set(null);
      if (outcome.isDone) return;
      const { answer } = outcome;
      refusal.set({
        key: failureText.reason(answer, { messageFirst: true }) ?? UNKNOWN_FAILURE,
        params: (answer?.content as object | null | undefined) ?? undefined,
      });
    });

  return {
    pendingQuantity: pendingQuantity.asReadonly(),
    refusal: refusal.asReadonly(),
    send: (edit) => {
      refusal.set(null);
      pendingQuantity.set(edit.payload.quantity);
      changes$.next(edit);
    },
  };
}
