/*
 * Loads partners, selections, previews and codes from the programme's API and publishes the shared
 * ones through subjects. Each method returns an observable that passes the answer through a
 * reader, maps it for the views and, where pages share the result, writes it to a subject on the
 * way. The open partner lives in partnerDetail$, which also controls reloads: a reload takes its
 * slug from there and ends when another partner appears. Callers have to subscribe for the
 * subjects to change.
 */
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
import { asPartner, asPartnerDetail, asWebAddress } from './partner-answers';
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

/**
 * The path segments follow no common pattern, so they are listed one by one. The Record type makes
 * the compiler demand a path for every new selection type.
 */
const SELECTIONS: Record<SelectionType, string> = {
  month: 'month_selection',
  other: 'other-selection',
  teasing_unconnected: 'teasing_unconnected',
};

interface PreviewAnswer {
  partner: PreviewedPartner;
  offer_conditions?: unknown;
}

/**
 * A selection before its partners are turned into thumbnails.
 */
type ListedSelection = Omit<PartnersSelection, 'partners'> & { partners: Partner[] };

/**
 * The outer partners field holds the selection and the inner one its list, which is why
 * getSelections() reads content.partners.partners.
 */
const asSelection = asRecord<{ partners: ListedSelection | null }>({
  partners: asOptional(asRecord<ListedSelection>({ partners: asList(asPartner) })),
});
const asPreviewAnswer = asRecord<PreviewAnswer>({ partner: asPreviewedPartner }, 'partner');
/**
 * The access itself may be null, which getCodePromo() passes on as null.
 */
const asAccess = asRecord<{ access: PromoCodeAccess | null }>({
  access: asOptional(asRecord<PromoCodeAccess>({ url: asWebAddress })),
});

/** The phone shell can also download a coupon from a URL. */
const asCoupon: Reader<string> = (value) =>
  asPdf(value) ?? (/^https?:/.test(String(value)) ? String(value) : undefined);

export interface Paging {
  offset: number;
  limit: number;
}

@Injectable({ providedIn: 'root' })
export class PartnerService {
  private readonly api = inject(ProgrammeApi);

  /** The partner of the open partner page; null on other pages and while it loads */
  readonly partnerDetail$ = new BehaviorSubject<PartnerDetail | null>(null);
  /** The same without previews */
  readonly partner$ = new BehaviorSubject<Partner | PartnerDetail | null>(null);
  /** The terms of the previewed partner */
  readonly offerConditions$ = new BehaviorSubject<unknown>(null);
  /**
   * Keeps the latest selection of whichever type was loaded last, as all types share this subject.
   */
  readonly selection$ = new BehaviorSubject<PartnersSelection | null>(null);
  readonly partnersOfferLastMinute$ = new BehaviorSubject<readonly PartnerThumbnail[]>([]);

  /**
   * Fires when a new reload starts, to end the one before it.
   */
  private readonly reload$ = new Subject<void>();

  /**
   * The thumbnail functions are also offered as static members, so they can be called without an
   * instance of the service.
   */
  static readonly transformPartnerToPartnerThumbnail = transformPartnerToPartnerThumbnail;
  static readonly transformOfferToOfferThumbnail = transformOfferToOfferThumbnail;
  static readonly getRemainingDays = getRemainingDays;
  static readonly getEndDateOffer = getEndDateOffer;

  /** `maxItems` does not apply to the selection of the month. */
  getSelections(type: SelectionType, maxItems?: number): Observable<PartnersSelection> {
    // Is false for the month, and otherwise the given number. A limit of 0 counts as none, like a
    // missing one, so no parameter is sent.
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

  /**
   * Sends the limit even when it is 0, unlike getSelections(), and publishes the result to no
   * subject.
   */
  getUserPartnersLastSeen(limit = 0): Observable<PartnerThumbnail[]> {
    return this.api
      .get('/:apiKey/partner/user-last-seen', asList(asPartner), { params: { limit } })
      .pipe(map(toThumbnails));
  }

  getPartnersOffersSoonExpired(paging?: Paging): Observable<PartnerThumbnail[]> {
    // Spreading an undefined paging gives an empty object, so the request then has no offset or
    // limit.
    return this.api
      .get('/:apiKey/partner/offers-last-minute', asList(asPartner), { params: { ...paging } })
      .pipe(
        map(toThumbnails),
        tap((partners) => this.partnersOfferLastMinute$.next(partners)),
      );
  }

  /**
   * Fills partner$ only and leaves partnerDetail$ as it is. An answer whose code is not 1, or that
   * has no partner, gives null and also sets partner$ to null; after an error partner$ keeps its
   * value.
   */
  getPartner(slug: string): Observable<Partner | null> {
    const asAnswer = asRecord<{ code: number; content?: { partner?: Partner } | null }>({
      code: asNumber,
      content: asRecord<{ partner?: Partner }>({ partner: asPartner }),
    });
    return this.api.get(`/:apiKey/partner/v2/${pathSegment(slug)}`, asAnswer).pipe(
      map(({ code, content }) => (code === 1 && content?.partner) || null),
      catchError((failure: unknown) => {
        // A refusal by the API is reduced to { error: message_code }. Any other failure is passed
        // on unchanged, so callers have to expect both shapes.
        const answer = answerOf(failure);
        return throwError(() => (isRefusal(answer) ? { error: answer?.message_code } : failure));
      }),
      tap((partner) => this.partner$.next(partner)),
    );
  }

  getPartnerV3(slug: string): Observable<PartnerDetail> {
    // If the record has no slug, the requested one is filled in, because reloadPartner() builds
    // its address from the stored slug.
    return this.api.get(`/:apiKey/partner/v3/${pathSegment(slug)}`, asPartnerDetail).pipe(
      map((partner) => ({ ...partner, slug: partner.slug || slug })),
      tap((partner) => {
        // Both subjects receive the same object, the detail first. During a reload this does not
        // trigger the cancellation, since the id stays the same.
        this.partnerDetail$.next(partner);
        this.partner$.next(partner);
      }),
    );
  }

  /** After a failure the old record stays. Cancelled when another partner opens. */
  reloadPartner(): Observable<PartnerDetail> {
    // Taken when the method is called, not when the result is subscribed to. The id and slug of
    // this record decide what is loaded and what counts as another page.
    const shown = this.partnerDetail$.value;
    if (!shown) return throwError(() => ({ error: 'partner.not.loaded.cannot.be.reloaded' }));
    // Has to come before the new request listens to reload$, or the reload would cancel itself. It
    // takes effect on the call, even if nobody subscribes to the new reload.
    this.reload$.next();
    // The subject repeats its current value on subscription, and the filter drops it because the
    // id matches. A null from forgetPartner() has no id and so ends the reload too.
    const otherPage$ = this.partnerDetail$.pipe(filter((partner) => partner?.id !== shown.id));
    // A cancelled reload completes without a value or an error, so subscribers must not count on
    // receiving a partner.
    return this.getPartnerV3(shown.slug).pipe(takeUntil(merge(otherPage$, this.reload$)));
  }

  /** Loads a preview. Null if the token is not valid. */
  checkPreviewToken(token: string): Observable<PreviewAnswer | null> {
    return this.api
      .post(
        '/:apiKey/partner/check_preview_token',
        { token },
        asContent(asOptional(asPreviewAnswer)),
      )
      .pipe(
        tap((content) => {
          // An invalid token yields null content, which also clears the partner on display.
          // partner$ is left alone, as it excludes previews.
          this.partnerDetail$.next(content && previewPage(content.partner));
          // Without content, the terms of an earlier preview stay in place.
          if (content) this.offerConditions$.next(content.offer_conditions);
        }),
      );
  }

  /**
   * Also ends a running reload, since that watches partnerDetail$. The terms of a preview are not
   * cleared.
   */
  forgetPartner(): void {
    this.partnerDetail$.next(null);
    this.partner$.next(null);
  }

  /** Each call uses up one of the partner's codes, except in a preview. */
  getCodePromo(offerId: number, isPreview: boolean): Observable<PromoCodeAccess | null> {
    // Previews have their own path, so that looking at an offer takes no code from the partner.
    const path = isPreview ? 'offer-code-promo-preview' : 'offer-code-promo';
    // Missing content and a missing access both end as null.
    return this.api
      .get(`/:apiKey/partner/${path}/${pathSegment(offerId)}`, asContent(asOptional(asAccess)))
      .pipe(map((content) => content?.access ?? null));
  }

  /** A PDF in base 64 */
  downloadCustomCoupon(couponId: number): Observable<string> {
    // asCoupon first tries to read a PDF and then accepts text that starts with http: or https:,
    // so callers can receive either form.
    return this.api.get(
      `/:apiKey/partner/download-custom-coupon/${pathSegment(couponId)}`,
      asCoupon,
    );
  }
}

/**
 * Defined below the class, which works because the methods use it only when they are called, after
 * the module has loaded.
 */
const toThumbnails = (partners: readonly Partner[]) =>
  partners.map(transformPartnerToPartnerThumbnail);
