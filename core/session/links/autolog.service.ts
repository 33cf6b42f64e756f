/*
 * Keeps one subject for each external link in step with the session. After a sign-in and a short
 * wait, `getAuthenticationLinks` requests the ticket links and builds the pass link side by side,
 * then publishes the results together. At sign-out it publishes empty values at once. Either
 * source turns its errors into null, so that it cannot hold back the other.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  BehaviorSubject,
  catchError,
  defer,
  forkJoin,
  map,
  of,
  switchMap,
  take,
  timer,
  type Observable,
} from 'rxjs';
import { selectSelectedLang } from '../../languages/lang.selectors';
import { ENVIRONMENT } from '../../programme/environment';
import { asRecord } from '../../api/answer-readers';
import { pathSegment } from '../../api/path-segment';
import { ProgrammeApi } from '../../api/programme-api';
import { AuthenticationService } from '../authentication.service';

/** Links to the ticket shop's site that sign the member in */
export interface TicketLinkAnswer {
  links?: {
    cine?: string;
    ski?: string;
    parc?: string;
    homeConnected?: string;
    vensaCart?: string;
  };
}

const asLinks = asRecord<TicketLinkAnswer>({ links: asRecord() });

/** Debounce time: a sign-in emits several times. */
const DEBOUNCE = 500;

/**
 * The empty `links` record is what clears the ticket links: each missing field becomes null. With
 * null in its place, the subscriber would leave them unchanged.
 */
const NOTHING: readonly [TicketLinkAnswer, null] = [{ links: {} }, null];

const link = () => new BehaviorSubject<string | null>(null);

/** Links to other sites that sign the member in. Cleared at sign-out. */
@Injectable({ providedIn: 'root' })
export class AutologService {
  private readonly authentication = inject(AuthenticationService);
  private readonly environment = inject(ENVIRONMENT);
  private readonly api = inject(ProgrammeApi);
  private readonly store = inject(Store);

  readonly ticketsCineLink$ = link();
  readonly ticketsSkiLink$ = link();
  readonly ticketsParcLink$ = link();
  readonly ticketsHomeConnectedLink$ = link();
  readonly ticketsVensaCartLink$ = link();
  readonly vorlPassLink$ = link();

  /** Called once, by clients that show such links. */
  getAuthenticationLinks(): void {
    // `switchMap` drops the wait and the running requests when the sign-in state emits again, so a
    // late answer cannot bring links back after a sign-out.
    this.authentication
      .isAuthenticated()
      .pipe(
        switchMap((signedIn) =>
          signedIn
            ? timer(DEBOUNCE).pipe(
                switchMap(() => forkJoin([this.getTicketLink(), this.getVorlPassLink()])),
              )
            : of(NOTHING),
        ),
      )
      .subscribe(([tickets, vorlPass]) => {
        // Null after a failed request, in which case the ticket links keep their values. In a
        // successful answer, a single missing link becomes null.
        if (tickets?.links) {
          const { cine, ski, parc, homeConnected, vensaCart } = tickets.links;
          this.ticketsCineLink$.next(cine ?? null);
          this.ticketsSkiLink$.next(ski ?? null);
          this.ticketsParcLink$.next(parc ?? null);
          this.ticketsHomeConnectedLink$.next(homeConnected ?? null);
          this.ticketsVensaCartLink$.next(vensaCart ?? null);
        }
        this.vorlPassLink$.next(vorlPass);
      });
  }

  getTicketAutoLogLinks(): Observable<TicketLinkAnswer> {
    return this.api.get('/:apiKey/ticket/get_authentication_link', asLinks);
  }

  getTicketLink(): Observable<TicketLinkAnswer | null> {
    // An uncaught error would pass through `forkJoin` and end the subscription, and later sign-ins
    // would get no links.
    return this.getTicketAutoLogLinks().pipe(catchError(() => of(null)));
  }

  /** Null if the deployment has no such site */
  getVorlPassLink(): Observable<string | null> {
    const baseUrl = this.environment.misc?.vorlpassUrl;
    if (!baseUrl) return of(null);
    // `forkJoin` emits when its sources have completed, and a store selection does not complete by
    // itself, hence `take(1)`. `defer` puts off reading the token until subscription.
    return forkJoin([
      this.authentication.getCachedUser().pipe(take(1)),
      defer(() => this.authentication.getJWT()),
      this.store.select(selectSelectedLang).pipe(take(1)),
    ]).pipe(
      map(([user, jwt, lang]) => {
        // `pathSegment` throws if one is missing.
        const [locale, token, id] = [lang?.code, jwt, user?.id].map((text) =>
          pathSegment(text ?? ''),
        );
        return `${baseUrl}/${locale}/autologin/${token}/${id}?state=homeConnected`;
      }),
      catchError(() => of(null)),
    );
  }
}
