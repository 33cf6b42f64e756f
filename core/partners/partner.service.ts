import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  filter,
  map,
  merge,
  Subject,
  takeUntil,
  tap,
  throwError,
  type Observable,
} from 'rxjs';
import {
  asContent,
  asList,
  asNumber,
  asOptional,
  asPdf,
  asRecord,
  type Reader,
} from '../api/answer-readers';
import { answerOf, isRefusal } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import { asPreviewedPartner, previewPage, type PreviewedPartner } from './detail/previewed-partner';
import { asPartner, asPartnerDetail } from './partner-answers';
import type {
  Partner,
  PartnerDetail,
  PartnersSelection,
  PartnerThumbnail,
  PromoCodeAccess,
} from './partner.model';
import {
  getEndDateOffer,
  getRemainingDays,
  transformOfferToOfferThumbnail,
  transformPartnerToPartnerThumbnail,
} from './partner-thumbnail';

export type SelectionType = 'month' | 'other' | 'teasing_unconnected';

const SELECTIONS: Record<SelectionType, string> = {
  month: 'month_selection',
  other: 'other-selection',
  teasing_unconnected: 'teasing_unconnected',
};

interface PreviewAnswer {
  partner: PreviewedPartner;
  offer_conditions?: unknown;
}

type ListedSelection = Omit<PartnersSelection, 'partners'> & { partners: Partner[] };

const asSelection = asRecord<{ partners: ListedSelection | null }>({
  partners: asOptional(asRecord<ListedSelection>({ partners: asList(asPartner) })),
});
const asPreviewAnswer = asRecord<PreviewAnswer>({ partner: asPreviewedPartner }, 'partner');
const asAccess = asRecord<{ access: PromoCodeAccess | null }>({
  access: asOptional(asRecord<PromoCodeAccess>()),
});

/** The phone shell also takes the address of a coupon. */
const asCoupon: Reader<string> = (value) =>
  asPdf(value) ?? (/^https?:/.test(String(value)) ? String(value) : undefined);

/** Part of a list: where it begins and how long it is. */
export interface Paging {
  offset: number;
  limit: number;
}

@Injectable({ providedIn: 'root' })
export class PartnerService {
  private readonly api = inject(ProgrammeApi);

  /** The partner on display; null while it is on its way, and where none is shown. */
  readonly partnerDetail$ = new BehaviorSubject<PartnerDetail | null>(null);
  /** The same, but for a page that is not live yet. */
  readonly partner$ = new BehaviorSubject<Partner | PartnerDetail | null>(null);
  /** What a partner has agreed to, as its preview tells it. */
  readonly offerConditions$ = new BehaviorSubject<unknown>(null);
  /** The selection that was asked for last. */
  readonly selection$ = new BehaviorSubject<PartnersSelection | null>(null);
  readonly partnersOfferLastMinute$ = new BehaviorSubject<readonly PartnerThumbnail[]>([]);

  private readonly reload$ = new Subject<void>();

  static readonly transformPartnerToPartnerThumbnail = transformPartnerToPartnerThumbnail;
  static readonly transformOfferToOfferThumbnail = transformOfferToOfferThumbnail;
  static readonly getRemainingDays = getRemainingDays;
  static readonly getEndDateOffer = getEndDateOffer;

  /** The selection of the month always comes whole. */
  getSelections(type: SelectionType, maxItems?: number): Observable<PartnersSelection> {
    const limit = type !== 'month' && maxItems;
    return this.api
      .get(`/:apiKey/program/selections/${SELECTIONS[type]}`, asContent(asOptional(asSelection)), {
        params: limit ? { limit } : {},
      })
      .pipe(
        map((content) => ({
          ...content?.partners,
          partners: toThumbnails(content?.partners?.partners ?? []),
        })),
        tap((selection) => this.selection$.next(selection)),
      );
  }

  getUserPartnersLastSeen(limit = 0): Observable<PartnerThumbnail[]> {
    return this.api
      .get('/:apiKey/partner/user-last-seen', asList(asPartner), { params: { limit } })
      .pipe(map(toThumbnails));
  }

  getPartnersOffersSoonExpired(paging?: Paging): Observable<PartnerThumbnail[]> {
    return this.api
      .get('/:apiKey/partner/offers-last-minute', asList(asPartner), { params: { ...paging } })
      .pipe(
        map(toThumbnails),
        tap((partners) => this.partnersOfferLastMinute$.next(partners)),
      );
  }

  /** The partner as lists hold it. */
  getPartner(slug: string): Observable<Partner | null> {
    const asAnswer = asRecord<{ code: number; content?: { partner?: Partner } | null }>({
      code: asNumber,
      content: asRecord<{ partner?: Partner }>({ partner: asPartner }),
    });
    return this.api.get(`/:apiKey/partner/v2/${pathSegment(slug)}`, asAnswer).pipe(
      map(({ code, content }) => (code === 1 && content?.partner) || null),
      catchError((failure: unknown) => {
        const answer = answerOf(failure);
        return throwError(() => (isRefusal(answer) ? { error: answer?.message_code } : failure));
      }),
      tap((partner) => this.partner$.next(partner)),
    );
  }

  /** The partner's page. */
  getPartnerV3(slug: string): Observable<PartnerDetail> {
    return this.api.get(`/:apiKey/partner/v3/${pathSegment(slug)}`, asPartnerDetail).pipe(
      tap((partner) => {
        this.partnerDetail$.next(partner);
        this.partner$.next(partner);
      }),
    );
  }

  /**
   * Asks again for the partner on display. After a failure it stays as it is; once another page shows,
   * the answer is of no use.
   */
  reloadPartner(): Observable<PartnerDetail> {
    const shown = this.partnerDetail$.value;
    if (!shown) return throwError(() => ({ error: 'partner.not.loaded.cannot.be.reloaded' }));
    this.reload$.next();
    const otherPage$ = this.partnerDetail$.pipe(filter((partner) => partner?.id !== shown.id));
    return this.getPartnerV3(shown.slug).pipe(takeUntil(merge(otherPage$, this.reload$)));
  }

  /** The page of a partner that is not live yet; null when the token shows none. */
  checkPreviewToken(token: string): Observable<PreviewAnswer | null> {
    return this.api
      .post(
        '/:apiKey/partner/check_preview_token',
        { token },
        asContent(asOptional(asPreviewAnswer)),
      )
      .pipe(
        tap((content) => {
          this.partnerDetail$.next(content && previewPage(content.partner));
          if (content) this.offerConditions$.next(content.offer_conditions);
        }),
      );
  }

  /** Another page begins, or none: what the last one showed is not to be seen any more. */
  forgetPartner(): void {
    this.partnerDetail$.next(null);
    this.partner$.next(null);
  }

  /** The member's own code for an offer. In a preview, one that uses up none. */
  getCodePromo(offerId: number, isPreview: boolean): Observable<PromoCodeAccess | null> {
    const path = isPreview ? 'offer-code-promo-preview' : 'offer-code-promo';
    return this.api
      .get(`/:apiKey/partner/${path}/${pathSegment(offerId)}`, asContent(asOptional(asAccess)))
      .pipe(map((content) => content?.access ?? null));
  }

  /** The member's own coupon: a PDF in base 64. */
  downloadCustomCoupon(couponId: number): Observable<string> {
    return this.api.get(
      `/:apiKey/partner/download-custom-coupon/${pathSegment(couponId)}`,
      asCoupon,
    );
  }
}

const toThumbnails = (partners: readonly Partner[]) =>
  partners.map(transformPartnerToPartnerThumbnail);
