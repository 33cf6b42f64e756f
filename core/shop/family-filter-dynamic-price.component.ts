/*
 * Connects the general visit form to the dated offers of one family. The base class VisitFilter
 * runs the form, and this class supplies what is particular to a family: the place searched, the
 * request and the usage event. Results don't pass through this component's own fields:
 * DynamicPriceService publishes them in `offers$`, next to the searched days in `offerDateRange$`.
 * Both are shared by the whole app, so old results are cleared before a new search.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { webAddress } from '../addresses/web-address';
import { TrackingTags, type EventTrack } from '../events/tracking.model';
import { TemplateService } from '../screens/template.service';
import { readMoment } from '../texts/moment';
import {
  DynamicPriceService,
  visitDays,
  type OfferFilter,
  type VensaOffer,
} from './dynamic-price.service';
import type { Family } from './shop.model';
import { VisitFilter, type VisitForm } from './visit-filter';

@Component({
  selector: 'core-family-filter-dynamic-price',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultFamilyFilterDynamicPriceComponent extends VisitFilter<Family> {
  private readonly offers = inject(DynamicPriceService);
  private readonly templates = inject(TemplateService);

  readonly family = input.required<Family>();
  /** The ticket whose days the form starts with */
  readonly ticket = input<VensaOffer | null>();
  /** Page about the place, if there is one */
  protected readonly information = computed(() => webAddress(this.family().url_information ?? ''));

  /**
   * The ticket's days go into the form before the base class initialises, so that its start-up
   * code already finds them there.
   */
  override ngOnInit(): void {
    const [start, end] = [this.ticket()?.start_date, this.ticket()?.end_date].map(readMoment);
    this.form.patchValue({ start, end });
    super.ngOnInit();
  }

  /**
   * Does nothing unless `dynamic_prices` is exactly true; a missing value counts as no.
   */
  protected override onFormSubmit(): void {
    if (this.family().dynamic_prices === true) super.onFormSubmit();
  }

  protected openAccessPlanModal(): void {
    this.templates.openModal('placeAccessPlan', {
      data: this.family().url_map,
      panelClass: 'place_access_modal',
    });
  }

  protected searchedPlace(): Family {
    return this.family();
  }

  /**
   * Cancels first, so that a late answer cannot fill the results again after they were cleared.
   */
  protected dropOffers(): void {
    this.cancelSearch();
    this.offers.offers$.next(null);
  }

  protected find({ id }: Family, filter: OfferFilter): Observable<readonly unknown[]> {
    // The old results are for other days than those in the form: they must not be picked.
    this.offers.offers$.next(null);
    // With a first day of 14 July 2030 and no last day, the published range is 2030-07-14 to
    // 2030-07-14, while the request carries just `start`.
    this.offers.offerDateRange$.next(visitDays(filter));
    const { start, end, ages } = filter;
    return this.offers.getFilteredProductsByFamily(id, { start, end, ages });
  }

  protected usageEvent({ id }: Family, form: VisitForm, resultCount: number): EventTrack {
    return { tagId: TrackingTags.Shop_6, kValue: id, value: { form, familyId: id, resultCount } };
  }
}
