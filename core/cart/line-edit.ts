import { computed, inject, signal, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, first, map, merge, switchMap, tap } from 'rxjs';
import { reasonKey, UNKNOWN_FAILURE, type ApiAnswer } from '../api/api-answer';
import { EditCart, EditCartFailure, EditCartSuccess } from './cart.actions';
import type { EditCartPayload } from './cart.model';
import {
  EditVensaCart,
  EditVensaCartFailure,
  EditVensaCartSuccess,
  GetVensaCartFailure,
  GetVensaCartSuccess,
} from './vensa-cart.actions';
import type { EditVensaCartPayload } from './vensa-cart.model';

type Edit = EditCartPayload | EditVensaCartPayload;

export interface LineEdit {
  /** How many the line is about to hold; null when it holds what was last asked for. */
  readonly wanted: Signal<number | null>;
  /** Why the shop did not do it: a text's key, and what it needs */
  readonly refusal: Signal<{ key: string; params?: object } | null>;
  ask(edit: ReturnType<typeof EditCart | typeof EditVensaCart>): void;
}

/** What becomes of the changes that one place of a page asks of a line. Only the last one counts. */
export function injectLineEdit(): LineEdit {
  const actions$ = inject(Actions);
  const store = inject(Store);
  const asked = signal<Edit | null>(null);
  const refusal = signal<ReturnType<LineEdit['refusal']>>(null);

  const onlyOwn = <Outcome extends { edit?: Edit }>() =>
    filter(({ edit }: Outcome) => !!edit && edit === asked());
  const refused$ = actions$.pipe(
    ofType(EditCartFailure, EditVensaCartFailure),
    onlyOwn(),
    tap(({ payload }) => refusal.set(describe(payload))),
  );
  const stored$ = actions$.pipe(ofType(EditCartSuccess), onlyOwn());
  // The ticket shop's new cart comes with the fetch that follows.
  const ticketsStored$ = actions$.pipe(
    ofType(EditVensaCartSuccess),
    onlyOwn(),
    switchMap((success) =>
      actions$.pipe(
        ofType(GetVensaCartSuccess, GetVensaCartFailure),
        first(),
        map(() => success),
      ),
    ),
    onlyOwn(),
  );
  merge(refused$, stored$, ticketsStored$)
    .pipe(takeUntilDestroyed())
    .subscribe(() => asked.set(null));

  return {
    wanted: computed(() => asked()?.quantity ?? null),
    refusal: refusal.asReadonly(),
    ask: (edit) => {
      refusal.set(null);
      asked.set(edit.payload);
      store.dispatch(edit);
    },
  };
}

const describe = (answer: ApiAnswer | null) => ({
  key: reasonKey(answer) ?? UNKNOWN_FAILURE,
  params: (answer?.content as object | null | undefined) ?? undefined,
});
