import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, switchMap } from 'rxjs';
import { Logout, OAuthLogout } from '../../session/logout.actions';
import { PaymentMemoryService } from './payment-memory.service';

/**
 * Forgets an open payment when the member signs out, but not when the session expires: the member still has
 * to learn the outcome.
 */
@Injectable()
export class PaymentMemoryEffect {
  private readonly actions$ = inject(Actions);
  private readonly memory = inject(PaymentMemoryService);

  readonly signOut$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Logout, OAuthLogout),
        filter((action) => action.type === OAuthLogout.type || action.payload.invalidateToken),
        switchMap(() => this.memory.forgetOrders()),
      ),
    { dispatch: false },
  );
}
