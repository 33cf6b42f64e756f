/*
 * Turns the session state into one signal with the member's broker. A change of id first resets
 * the signal to null; then each new record of that member starts a request and cancels the one
 * still running. The signal subscribes as soon as the service is created.
 */
import { inject, Injectable, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import {
  distinctUntilChanged,
  filter,
  map,
  of,
  repeat,
  startWith,
  Subject,
  switchMap,
  takeWhile,
} from 'rxjs';
import { PointOfContactService, type Broker } from './point-of-contact.service';
import { selectUser } from '../session/user.selectors';

/** The signed-in member's broker. The header and the map share one request. */
@Injectable({ providedIn: 'root' })
export class BrokerService {
  private readonly pointsOfContact = inject(PointOfContactService);

  /**
   * Heard only while a finished request has brought no broker; during a request or after a
   * success, nothing subscribes to it.
   */
  private readonly retry$ = new Subject<void>();

  /**
   * Compares by reference: a new record with the same id passes too, and so leads to a new
   * request.
   */
  private readonly member$ = inject(Store)
    .select(selectUser)
    .pipe(
      map(({ loginChecked, loggedIn, jwt, user }) =>
        loginChecked && loggedIn && jwt && user ? user : null,
      ),
      distinctUntilChanged(),
    );

  /** Requested again when the member's record changes; null after sign-out. */
  readonly broker: Signal<Broker | null> = toSignal(
    this.member$.pipe(
      map((member) => member?.id),
      distinctUntilChanged(),
      switchMap((id) =>
        id === undefined
          ? of(null)
          : this.member$.pipe(
              filter((member) => member?.id === id),
              switchMap(() =>
                this.pointsOfContact.getPointOfContact().pipe(
                  repeat({ delay: () => this.retry$ }),
                  takeWhile((broker) => !broker, true),
                ),
              ),
              map((broker) => (broker && Object.keys(broker).length ? broker : null)),
              startWith(null),
            ),
      ),
    ),
    { initialValue: null },
  );

  /** Sends the request again if it has failed; otherwise a no-op. */
  retry(): void {
    // A Subject stores nothing, so a call that comes too early is lost, not run later.
    this.retry$.next();
  }
}
