import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, switchMap } from 'rxjs';
import { Logout, OAuthLogout } from '../../session/logout.actions';
import { PaymentMemoryService } from './payment-memory.service';

/**
 * A member who signs out leaves no payment on the device. A session that has expired does: its member
 * still has to learn the outcome.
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
        switchMap(() => this.memory.settle()),
      ),
    { dispatch: false },
  );
}
