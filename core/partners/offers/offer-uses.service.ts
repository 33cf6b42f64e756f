import { ErrorHandler, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { formatISO } from 'date-fns';
import {
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  finalize,
  firstValueFrom,
  forkJoin,
  map,
  merge,
  of,
  Subject,
  switchMap,
  takeUntil,
  tap,
  throwError,
  timeout,
  type Observable,
} from 'rxjs';
import { answerOf, isVerdict } from '../../api/api-answer';
import { wasCarriedOut } from '../../api/lost-answer';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { FileService } from '../../native/file.service';
import { NativeShellService } from '../../native/native-shell.service';
import { RewardPointsService } from '../../points/reward-points.service';
import { AlertService } from '../../screens/alerts/alert.service';
import { selectPreview } from '../../session/user.selectors';
import type { OfferDetail, PartnerDetail } from '../partner.model';
import { PartnerService } from '../partner.service';

export interface OfferUse {
  code?: string;
  /** Where the member uses a personal code */
  codeUrl?: string;
  /** A code or a coupon is loading. */
  isWaiting?: boolean;
  /** Unlocked: it costs no more points. */
  isOpen?: boolean;
}

/** The points provider answers this to parallel burns for one partner, but records them. */
const RECORDED_ANYWAY = 'Adelya API error.';

/** Milliseconds to wait for the current price of an offer */
const PATIENCE = 5000;

/** The offer costs another number of points than the member has agreed to. Nothing was spent. */
export class PriceChanged extends Error {}

/**
 * State of the offers on the partner page: shown codes, running requests, unlocked offers. It is kept by
 * offer id, because a reload of the partner replaces the offer records.
 */
@Injectable({ providedIn: 'root' })
export class OfferUsesService {
  private readonly alerts = inject(AlertService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly files = inject(FileService);
  private readonly partners = inject(PartnerService);
  private readonly points = inject(RewardPointsService);
  private readonly shell = inject(NativeShellService);
  private readonly store = inject(Store);

  readonly isPreview = this.store.selectSignal(selectPreview);

  private readonly uses = signal<Readonly<Record<number, OfferUse>>>({});
  private readonly end$ = new Subject<void>();
  /** Time at which the answer to an unlocking was lost, by offer. It outlives the page. */
  private readonly lost = new Map<number, number>();

  of({ id }: Pick<OfferDetail, 'id'>): OfferUse {
    return this.uses()[id] ?? {};
  }

  /** Whether the points for this offer may have been spent */
  isUnclear({ id }: Pick<OfferDetail, 'id'>): boolean {
    return this.lost.has(id);
  }

  /** Called when the partner page closes. */
  forget(): void {
    this.end$.next();
    this.uses.set({});
  }

  showCode(offer: OfferDetail, code: string): void {
    this.change(offer, { code });
  }

  /** Loads the personal code. */
  askForCode(offer: OfferDetail): void {
    this.wait(offer, this.partners.getCodePromo(offer.id, this.isPreview()), (access) => {
      if (!access?.codePromo) throw new Error(`The answer for offer ${offer.id} holds no code.`);
      this.change(offer, { code: access.codePromo, codeUrl: access.url });
    });
  }

  /** Downloads the personal coupon. No-op in previews and without a coupon. */
  download(offer: OfferDetail): void {
    const { id, custom_coupon_id: coupon } = offer;
    if (this.isPreview() || !coupon) return;
    this.wait(offer, this.partners.downloadCustomCoupon(coupon), (file) => {
      const day = formatISO(new Date(), { representation: 'date' });
      const name = `custom-coupon-${id}-${coupon}-${day}`;
      this.files.downloadFile(file, name, this.shell.isNativeApp());
    });
  }

  /**
   * Spends the points, but not twice: after a lost answer, the partner's record tells whether the offer is
   * unlocked. Fails with `PriceChanged` if the offer has another price by now. Completes without a value after a
   * sign-out, or if the page closes or `cancel$` emits before anything is spent.
   */
  unlock(offer: OfferDetail, cancel$: Observable<unknown>): Observable<unknown> {
    const page = this.partners.partnerDetail$.value?.id;
    const isCancelled$ = merge(cancel$, this.end$);
    const burn$ = defer(() => this.burn(offer)).pipe(
      catchError((failure: unknown) => {
        if (isVerdict(failure)) throw failure;
        this.lost.set(offer.id, Date.now());
        return this.wasUnlocked(offer).pipe(
          tap((wasUnlocked) => {
            if (!wasUnlocked) throw failure;
            this.lost.delete(offer.id);
          }),
        );
      }),
    );
    // The request names only the offer: the API would take any price.
    const burnAtPrice$ = defer(() => {
      const { id: openPage, offers } = this.partners.partnerDetail$.value ?? {};
      if (openPage !== page) return EMPTY;
      const current = offers?.find(({ id }) => id === offer.id);
      // Unlocked in another window
      if (current?.reward_points_access_needed === false) return of(true);
      const agreed = offer.reward_points_needed;
      const price = current?.reward_points_needed ?? agreed;
      return price === (agreed ?? price) ? burn$ : throwError(() => new PriceChanged());
    });
    const lostAt = this.lost.get(offer.id);
    if (lostAt === undefined) {
      // Without a fresh record, the API decides.
      return defer(() => this.partners.reloadPartner()).pipe(
        timeout(PATIENCE),
        catchError(() => of(null)),
        defaultIfEmpty(null),
        takeUntil(isCancelled$),
        switchMap(() => burnAtPrice$),
      );
    }
    const look = () => firstValueFrom(this.wasUnlocked(offer));
    return defer(() => wasCarriedOut(lostAt, look)).pipe(
      takeUntil(isCancelled$),
      tap(() => this.lost.delete(offer.id)),
      switchMap((wasUnlocked) => (wasUnlocked ? of(true) : burnAtPrice$)),
    );
  }

  open(offer: Pick<OfferDetail, 'id'>): void {
    this.change(offer, { isOpen: true });
  }

  /** Unlocks the offers that cost 0 points, each once, then reloads the partner. */
  openFreeOffers(partner: PartnerDetail): void {
    const free = (partner.offers ?? []).filter(
      (offer) =>
        offer.reward_points_access_needed &&
        offer.reward_points_needed === 0 &&
        !this.of(offer).isOpen,
    );
    free.forEach((offer) => this.open(offer));
    if (this.isPreview()) return;
    // Not cancelled with the page: the points provider may have recorded the burn.
    forkJoin(free.map((offer) => this.burnZeroPoints(offer))).subscribe((outcomes) => {
      if (outcomes.includes(true)) this.reloadPartner(partner.id);
    });
  }

  /** No-op if another partner is open. After a failure the old record stays. */
  reloadPartner(id: number): void {
    if (this.partners.partnerDetail$.value?.id !== id) return;
    this.partners.reloadPartner().subscribe({
      error: (error: unknown) => this.errorHandler.handleError(error),
    });
  }

  private wasUnlocked(offer: OfferDetail): Observable<boolean> {
    return this.partners.reloadPartner().pipe(
      map(({ offers }) => {
        const found = offers?.find(({ id }) => id === offer.id);
        // Another partner's page may be open by now.
        if (!found) throw new Error(`The open page has no offer ${offer.id}.`);
        return !found.reward_points_access_needed;
      }),
    );
  }

  private burn(offer: OfferDetail): Observable<unknown> {
    const { id, partner_id, reward_points_needed } = offer;
    this.store.dispatch(
      SendTrack({
        tagId: TrackingTags.Reward_2,
        kValue: partner_id,
        value: {
          Content_PartnerID: partner_id,
          Content_OfferID: id,
          PointsBurned: reward_points_needed,
        },
      }),
    );
    return this.points.burnOfferPoints(offer);
  }

  /** Emits whether the burn was recorded. */
  private burnZeroPoints(offer: OfferDetail): Observable<boolean> {
    return this.burn(offer).pipe(
      map(() => true),
      catchError((failure: unknown) => {
        if (answerOf(failure)?.message === RECORDED_ANYWAY) return of(true);
        this.alerts.error('ZELBO.reward-point.burn.generic-error');
        return of(false);
      }),
    );
  }

  /** One request at a time: a double click would use up two codes. */
  private wait<Answer>(
    offer: OfferDetail,
    answer$: Observable<Answer>,
    use: (answer: Answer) => void,
  ): void {
    if (this.of(offer).isWaiting) return;
    this.change(offer, { isWaiting: true });
    answer$
      .pipe(
        map(use),
        takeUntil(this.end$),
        finalize(() => this.change(offer, { isWaiting: false })),
      )
      .subscribe({ error: (error: unknown) => this.alerts.show(error) });
  }

  private change({ id }: Pick<OfferDetail, 'id'>, change: OfferUse): void {
    this.uses.update((uses) => ({ ...uses, [id]: { ...uses[id], ...change } }));
  }
}
