/*
 * Fills in what the VisitFilter form needs for a place: which place to search, how to find its
 * articles, what to drop when the form changes and what to track. Places with dated offers search
 * by day and publish those days with the result; other places search their plain article list and
 * leave the days alone.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { tap, type Observable } from 'rxjs';
import { TrackingTags, type EventTrack } from '../../events/tracking.model';
import {
  NO_DAYS,
  soldDays,
  visitDays,
  type VensaFilterData,
} from '../../shop/dynamic-price.service';
import { setEnabled, VisitFilter, type VisitForm } from '../../shop/visit-filter';
import { hasDatedOffers, type VensaPlace } from './place.model';
import { VensaArticleService, type ArticleFilter } from './vensa-article.service';
import { VensaPlaceService } from './vensa-place.service';

/** Searches the articles of a place of the ticket shop. */
@Component({
  selector: 'core-place-filter-ski',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlaceFilterSkiComponent extends VisitFilter<VensaPlace> {
  private readonly articles = inject(VensaArticleService);
  private readonly places = inject(VensaPlaceService);

  readonly place = input.required<VensaPlace>();

  /** Ski domains */
  protected readonly domains = computed(() => this.bounds()?.domains ?? []);

  constructor() {
    super();
    // The form of the base class is extended with this field, which starts without a choice.
    this.form.addControl('domain', new FormControl(null));
  }

  protected onFormReset(): void {
    // form.reset() clears values but keeps the controls, so extra ages are removed first: three
    // fields need two rounds, each taking index 1.
    while (this.agesControls.length > 1) this.onRemoveAge(1);
    this.form.reset();
    this.onFormSubmit();
  }

  protected override enableChoices(bounds: VensaFilterData | null): void {
    super.enableChoices(bounds);
    // Enabled while the limits are unknown, then only with at least two domains; an answer without
    // domains counts as none.
    setEnabled(this.form.controls.domain, !bounds || (bounds.domains ?? []).length > 1);
  }

  protected searchedPlace(): VensaPlace {
    return this.place();
  }

  protected dropOffers(): void {
    // Without dated offers the list does not depend on days and stays until the next result.
    if (!hasDatedOffers(this.place())) return;
    // Also cancels a running search.
    this.articles.forget();
    this.places.offerDateRange$.next(NO_DAYS);
  }

  protected find(place: VensaPlace, filter: ArticleFilter): Observable<readonly unknown[]> {
    if (!hasDatedOffers(place)) return this.articles.getArticlesByPlace(place.id, filter);
    // The days are added to the cart with the offers, so both change together. Without chosen days, the
    // offers tell their own.
    return this.articles.getArticlesOffersByPlace(place.id, filter).pipe(
      tap(([offer]) => {
        // Only the first offer is read, and it is undefined when nothing was found. The days are
        // set before the result is passed on.
        this.places.offerDateRange$.next(filter.start ? visitDays(filter) : soldDays(offer));
      }),
    );
  }

  protected usageEvent({ id }: VensaPlace, form: VisitForm, resultCount: number): EventTrack {
    return { tagId: TrackingTags.Vensa_2, kValue: id, value: { form, placeId: id, resultCount } };
  }
}
