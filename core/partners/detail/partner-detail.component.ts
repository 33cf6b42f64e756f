/*
 * Loads the partner that the route names and holds the state of its page. The route parameters
 * become an address, and `page` uses it either to check a preview token or to fetch the partner by
 * slug. The derived signals read `partner`, which follows the service's `partnerDetail$` and not
 * the record inside `page`, so a later value there updates tags, tabs and location without a new
 * page load. Tracking runs alongside: the source is taken when the address is built and sent once
 * the partner has arrived.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { defer, map, take, tap, type Observable } from 'rxjs';
import { UNKNOWN_FAILURE } from '../../api/api-answer';
import { FailureText } from '../../api/failure-text';
import { TrackingService, type HandOver } from '../../consent/tracking.service';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { nullIfMissing, pageRecord } from '../../screens/page-record';
import { selectPreview } from '../../session/user.selectors';
import { OfferUsesService } from '../offers/offer-uses.service';
import type { PartnerDetail } from '../partner.model';
import { PartnerService } from '../partner.service';
import { positionOf } from './partner-position';
import { loadBreadcrumbNames } from './breadcrumb-names';

interface PartnerAddress {
  slug: string;
  /** Opens a preview of a page that is not live yet */
  token: string | null;
  /** Set by the screen that linked here, for the tracker */
  source: HandOver | null;
}

/** The page of a partner, with its offers. */
@Component({
  selector: 'core-partner-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerDetailComponent {
  private readonly failureText = inject(FailureText);
  private readonly partners = inject(PartnerService);
  private readonly store = inject(Store);
  private readonly tracking = inject(TrackingService);

  /** Reason of the failure: a translation key, or a text of the API */
  protected readonly failure = signal(UNKNOWN_FAILURE);

  protected readonly page = pageRecord<PartnerAddress, PartnerDetail>({
    address$: inject(ActivatedRoute).paramMap.pipe(
      map((params) => ({
        slug: params.get('slug') ?? '',
        token: params.get('token'),
        source: this.takeSource(),
      })),
    ),
    // A token takes precedence over the slug. `defer` turns an exception thrown while the request
    // is being built into an error of the stream, so it reaches `tap` too. `failure` is therefore
    // set before the error travels on to `page`.
    load: (address) =>
      defer(() =>
        address.token
          ? this.preview(address.token)
          : this.getPartner(address).pipe(nullIfMissing()),
      ).pipe(tap({ error: (error: unknown) => this.failure.set(this.failureText.of(error)) })),
    publish: (partner) => {
      if (!partner) this.partners.forgetPartner();
    },
  });

  /** Using an offer with points reloads it. */
  protected readonly partner = toSignal(this.partners.partnerDetail$, { requireSync: true });
  /**
   * Stays true once a partner has been seen, even if `partner` goes back to null: read after each
   * of null, A and null, it gives false, true, true.
   */
  protected readonly hasShownPartner = linkedSignal<PartnerDetail | null, boolean>({
    source: this.partner,
    computation: (partner, previous) => !!partner || !!previous?.value,
  });
  protected readonly isPreview = this.store.selectSignal(selectPreview);
  /** `PreviewGuard` refuses the redirect to the not-found page, so a missing preview shows as failed. */
  protected readonly hasFailed = computed(
    () => this.page.state() === 'failed' || (this.page.state() === 'missing' && this.isPreview()),
  );

  protected readonly describedTags = computed(() =>
    (this.partner()?.tags ?? []).filter(({ description }) => description),
  );
  protected readonly showTabsForDescription = computed(() => this.describedTags().length > 0);

  /**
   * Coordinates or at least one hub entry are enough. An outlet at 0/0 has no position, so without
   * a hub it counts as not located.
   */
  protected readonly doesPartnerHaveGeolocation = computed(() => {
    const partner = this.partner();
    return !!partner && (positionOf(partner) !== null || !!partner.hub?.length);
  });

  constructor() {
    loadBreadcrumbNames();
    const uses = inject(OfferUsesService);
    // The service outlives this page, so its record of uses is dropped when the page is destroyed.
    inject(DestroyRef).onDestroy(() => uses.forget());
  }

  /** Sent in previews too, so not through the store. */
  protected tabIndexChange(index: number): void {
    const partner = this.partner();
    // Only the tab at index 1 is tracked, and only while there is a partner to name.
    if (index !== 1 || !partner) return;
    this.tracking.track({
      tagId: 'Nav_view_more',
      kValue: partner.id,
      value: {
        Content_PartnerID: partner.id,
        tags: (partner.tags ?? []).map(({ id, title }) => ({ id, title })),
      },
    });
  }

  /** The tracker expects the partner id as text from the photo strip, as a number from the photo column. */
  protected photoTrack({ id }: PartnerDetail, url: string) {
    return { Content_PartnerID: this.doesPartnerHaveGeolocation() ? String(id) : id, url };
  }

  /**
   * The event goes out only after a successful answer. `Content_PartnerID` comes after the spread,
   * so the loaded id wins over one in `source`; a null `source` adds nothing.
   */
  private getPartner({ slug, source }: PartnerAddress): Observable<PartnerDetail> {
    return this.partners.getPartnerV3(slug).pipe(
      tap(({ id }) =>
        this.store.dispatch(
          SendTrack({
            tagId: TrackingTags.Nav_6,
            kValue: id,
            value: { ...source, Content_PartnerID: id },
          }),
        ),
      ),
    );
  }

  /**
   * The answer of the check only decides between a partner and null. The record itself is read
   * from `partnerDetail$` when the answer arrives, so the service must have filled it by then.
   */
  private preview(token: string): Observable<PartnerDetail | null> {
    return this.partners
      .checkPreviewToken(token)
      .pipe(map((content) => content && this.partners.partnerDetail$.value));
  }

  /**
   * Reading also resets the value, so call this once per address. The result is returned right
   * after subscribing: a value emitted later would be lost, and null is returned instead.
   */
  private takeSource(): HandOver | null {
    let source: HandOver | null = null;
    this.tracking
      .getAndResetTrackingValue(TrackingTags.Nav_6)
      .pipe(take(1))
      .subscribe((value) => (source = value));
    return source;
  }
}
