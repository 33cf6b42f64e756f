import { ErrorHandler, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { formatISO } from 'date-fns';
import { catchError, finalize, forkJoin, map, of, Subject, takeUntil, type Observable } from 'rxjs';
import { answerOf } from '../../api/api-answer';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { FileService } from '../../native/file.service';
import { NativeShellService } from '../../native/native-shell.service';
import { RewardPointsService } from '../../points/reward-points.service';
import { AlertService } from '../../screens/alerts/alert.service';
import { selectPreview } from '../../session/user.selectors';
import type { OfferDetail, PartnerDetail } from '../partner.model';
import { PartnerService } from '../partner.service';

/** How far the member has come with an offer. */
export interface OfferUse {
  /** The code on display */
  code?: string;
  /** The page on which a personal code is used */
  codeUrl?: string;
  /** A code or a document is on its way. */
  isWaiting?: boolean;
  /** No points are asked for any more. */
  isOpen?: boolean;
}

/** Several burns of one partner at once confuse the provider of the points, who notes them all the same. */
const NOTED_ANYWAY = 'Adelya API error.';

/**
 * What the member does with the offers of the partner page. It is kept here, by the offer's id: a fresh
 * record of the partner brings new offers, and codes on display have to stay.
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

  of({ id }: Pick<OfferDetail, 'id'>): OfferUse {
    return this.uses()[id] ?? {};
  }

  /** The page has gone, and perhaps the member too. */
  forget(): void {
    this.end$.next();
    this.uses.set({});
  }

  showCode(offer: OfferDetail, code: string): void {
    this.change(offer, { code });
  }

  /** Fetches the member's own code. */
  askForCode(offer: OfferDetail): void {
    this.wait(offer, this.partners.getCodePromo(offer.id, this.isPreview()), (access) => {
      if (!access?.codePromo) throw new Error(`The answer for offer ${offer.id} holds no code.`);
      this.change(offer, { code: access.codePromo, codeUrl: access.url });
    });
  }

  /** Fetches the member's own document. Previews and offers without one have nothing to fetch. */
  download(offer: OfferDetail): void {
    const { id, custom_coupon_id: coupon } = offer;
    if (this.isPreview() || !coupon) return;
    this.wait(offer, this.partners.downloadCustomCoupon(coupon), (file) => {
      const day = formatISO(new Date(), { representation: 'date' });
      const name = `custom-coupon-${id}-${coupon}-${day}`;
      this.files.downloadFile(file, name, this.shell.isNativeApp());
    });
  }

  /** Gives the points that the offer asks for. Nothing comes back after a sign-out. */
  burn(offer: OfferDetail): Observable<unknown> {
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

  /** The offer asks for no more points. */
  open(offer: Pick<OfferDetail, 'id'>): void {
    this.change(offer, { isOpen: true });
  }

  /** Offers that cost no points at all open by themselves, each once; then the partner is asked for again. */
  openFreeOffers(partner: PartnerDetail): void {
    const free = (partner.offers ?? []).filter(
      (offer) =>
        offer.reward_points_access_needed &&
        offer.reward_points_needed === 0 &&
        !this.of(offer).isOpen,
    );
    free.forEach((offer) => this.open(offer));
    if (this.isPreview()) return;
    // A burn that has left is not called back: the points' provider may have noted it.
    forkJoin(free.map((offer) => this.payNothing(offer))).subscribe((outcomes) => {
      if (outcomes.includes(true)) this.reloadPartner(partner.id);
    });
  }

  /** Asks for the partner again, if it is still on display. After a failure it stays as it is. */
  reloadPartner(id: number): void {
    if (this.partners.partnerDetail$.value?.id !== id) return;
    this.partners.reloadPartner().subscribe({
      error: (error: unknown) => this.errorHandler.handleError(error),
    });
  }

  /** Whether the offer is paid for now. */
  private payNothing(offer: OfferDetail): Observable<boolean> {
    return this.burn(offer).pipe(
      map(() => true),
      catchError((failure: unknown) => {
        if (answerOf(failure)?.message === NOTED_ANYWAY) return of(true);
        this.alerts.show({ error: 'ZELBO.reward-point.burn.generic-error' });
        return of(false);
      }),
    );
  }

  /** One answer at a time: a second tap would use up a second code. */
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
