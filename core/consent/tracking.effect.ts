/*
 * Connects the tracking actions to the tracking and campaign services. Initializing obtains a
 * session and then starts sending; a reset replaces the session and forgets the campaign. Events
 * are buffered until the store holds a session id and the cookie state is initialized, then passed
 * on in batches. In a preview the batches are still taken out of the buffer, but dropped.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  auditTime,
  buffer,
  catchError,
  EMPTY,
  filter,
  map,
  of,
  switchMap,
  tap,
  withLatestFrom,
} from 'rxjs';
import { MemberArrived } from '../session/user.actions';
import { selectPreview } from '../session/user.selectors';
import { SourceCampaignService } from './source-campaign.service';
import {
  InitializeTracking,
  InitializeTrackingFailure,
  InitializeTrackingSuccess,
  ResetTracking,
  ResetTrackingSuccess,
  SendTrack,
} from '../events/tracking.actions';
import { selectCookies } from './cookies.selectors';
import { selectTracking } from './tracking.reducer';
import { TrackingService } from './tracking.service';

/** Events within this time are sent as one batch. */
const BATCH_TIME = 100;

@Injectable()
export class TrackingEffect {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly tracking = inject(TrackingService);
  private readonly sourceCampaigns = inject(SourceCampaignService);

  readonly initialize$ = createEffect(() =>
    this.actions$.pipe(
      ofType(InitializeTracking),
      switchMap(() => this.tracking.refreshSession()),
      map((sessionId) => {
        // `refreshSession` has already set the service's session id by now, so `startTracking`
        // uses it without another request.
        this.tracking.startTracking();
        return InitializeTrackingSuccess(sessionId);
      }),
      // Completes this effect: tracking starts once per page load.
      catchError(() => of(InitializeTrackingFailure())),
    ),
  );

  /** A campaign belongs to one member. */
  readonly arrival$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(MemberArrived),
        tap(({ payload: { way } }) => {
          // Storing the campaign again starts its lifetime anew for the member who has arrived. A
          // session restored from storage is no new arrival, so the stored campaign keeps its
          // remaining time.
          const campaign = this.tracking.sourceCampaign$.value;
          if (campaign && way !== 'stored-session') {
            void this.sourceCampaigns.initSourceCampaign(campaign);
          }
        }),
      ),
    { dispatch: false },
  );

  /**
   * The campaign is removed only after the new session has arrived. Errors are caught inside
   * `switchMap`, so a failed reset dispatches nothing and the effect still handles the next one.
   */
  readonly reset$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ResetTracking),
      switchMap(() =>
        this.tracking.resetSession().pipe(
          tap(() => this.sourceCampaigns.removeSourceCampaign()),
          map((sessionId) => ResetTrackingSuccess(sessionId)),
          catchError(() => EMPTY),
        ),
      ),
    ),
  );

  /** Waits for the visitor's consent, which each event includes. */
  private readonly canSend$ = this.store
    .select((state) => state)
    .pipe(
      auditTime(BATCH_TIME),
      filter(
        (state) =>
          selectTracking(state).sessionId !== undefined && selectCookies(state).cookiesInitialized,
      ),
    );

  /** Any change of the store renews the tracker's session, also without events. */
  readonly track$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SendTrack),
        map(({ payload }) => payload),
        buffer(this.canSend$),
        withLatestFrom(this.store.select(selectPreview)),
        filter(([, preview]) => !preview),
        tap(([events]) => {
          // This also runs for an empty batch. A failed refresh is ignored here and does not keep
          // the events from being passed on.
          this.tracking.refreshSession().subscribe({ error: () => undefined });
          events.forEach((event) => this.tracking.track(event));
        }),
      ),
    { dispatch: false },
  );
}
