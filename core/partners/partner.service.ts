import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  filter,
  map,
  merge,
  Subject,
  takeUntil,
  tap,
  throwError,
  type Observable,
} from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import { previewPage, type PreviewedPartner } from './detail/previewed-partner';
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

/** Part of a list: where it begins and how long it is. */
export interface Paging {
  offset: number;
  limit: number;
}

@Injectable({ providedIn: 'root' })
export class PartnerService {
  private readonly http = inject(HttpClient);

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
    return this.http
      .get<ApiAnswer<{ partners?: PartnersSelection & { partners: Partner[] } }>>(
        `/:apiKey/program/selections/${SELECTIONS[type]}`,
        { params: limit ? { limit } : {} },
      )
      .pipe(
        map(({ content }) => {
          const selection = content?.partners;
          return selection
            ? { ...selection, partners: toThumbnails(selection.partners) }
            : { partners: [] };
        }),
        tap((selection) => this.selection$.next(selection)),
      );
  }

  getUserPartnersLastSeen(limit = 0): Observable<PartnerThumbnail[]> {
    return this.http
      .get<Partner[]>('/:apiKey/partner/user-last-seen', { params: { limit } })
      .pipe(map(toThumbnails));
  }

  getPartnersOffersSoonExpired(paging?: Paging): Observable<PartnerThumbnail[]> {
    return this.http
      .get<Partner[]>('/:apiKey/partner/offers-last-minute', { params: { ...paging } })
      .pipe(
        map(toThumbnails),
        tap((partners) => this.partnersOfferLastMinute$.next(partners)),
      );
  }

  /** The partner as lists hold it. */
  getPartner(slug: string): Observable<Partner | null> {
    return this.http
      .get<ApiAnswer<{ partner: Partner }>>(`/:apiKey/partner/v2/${pathSegment(slug)}`)
      .pipe(
        map(({ code, content, message_code }) => {
          if (code === 2) throw { error: message_code };
          return (code === 1 && content?.partner) || null;
        }),
        tap((partner) => this.partner$.next(partner)),
      );
  }

  /** The partner's page. */
  getPartnerV3(slug: string): Observable<PartnerDetail> {
    return this.http.get<PartnerDetail>(`/:apiKey/partner/v3/${pathSegment(slug)}`).pipe(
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
    return this.http
      .post<ApiAnswer<PreviewAnswer>>('/:apiKey/partner/check_preview_token', { token })
      .pipe(
        map(({ content }) => content ?? null),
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
    return this.http
      .get<ApiAnswer<{ access?: PromoCodeAccess }>>(
        `/:apiKey/partner/${path}/${pathSegment(offerId)}`,
      )
      .pipe(map(({ content }) => content?.access ?? null));
  }

  /** The member's own coupon: a PDF in base 64. */
  downloadCustomCoupon(couponId: number): Observable<string> {
    return this.http.get<string>(
      `/:apiKey/partner/download-custom-coupon/${pathSegment(couponId)}`,
    );
  }
}

const toThumbnails = (partners: readonly Partner[]) =>
  partners.map(transformPartnerToPartnerThumbnail);
