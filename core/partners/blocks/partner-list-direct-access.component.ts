/*
 * Loads a few partners for the lists of the categories and holds them in a signal that starts with
 * null placeholders of the same shape. The answer passes through withOffers before it replaces the
 * placeholders; a failure leaves them in place.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize } from 'rxjs';
import { CategoryService, type SampledCategory } from '../category.service';
import type { PartnerThumbnail } from '../partner.model';
import { PartnerService } from '../partner.service';

/** Number of placeholders */
const PLACES = { categories: 6, lists: 3, partners: 6 };

/** Null is a placeholder. */
export interface DirectAccessCategory extends Omit<SampledCategory, 'selections'> {
  selections: readonly { partners: readonly (PartnerThumbnail | null)[] }[];
}

/**
 * The same item fills every position, so placeholder rows share one object. That holds only as
 * long as nobody mutates them.
 */
const repeat = <Item>(count: number, item: Item) => Array.from({ length: count }, () => item);

/** A few partners of every list of every category. */
@Component({
  selector: 'core-partner-list-direct-access',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultPartnerListDirectAccessComponent {
  protected readonly isLoading = signal(true);
  protected readonly categories = signal<readonly DirectAccessCategory[]>(
    repeat(PLACES.categories, {
      selections: repeat(PLACES.lists, { partners: repeat(PLACES.partners, null) }),
    }),
  );

  constructor() {
    // inject and takeUntilDestroyed without an argument need an injection context, hence the
    // constructor. finalize runs on completion, on an error and on destruction alike, so isLoading
    // ends in each case.
    inject(CategoryService)
      .getSampledCategoriesPartners(PLACES.partners)
      .pipe(
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(),
      )
      .subscribe({
        next: (categories) => this.categories.set(withOffers(categories)),
        // The placeholders stay.
        error: () => undefined,
      });
  }
}

/** Drops empty lists and categories, and partners without an offer. */
function withOffers(categories: readonly SampledCategory[]): SampledCategory[] {
  return categories
    .map((category) => ({
      ...category,
      selections: category.selections
        .filter(({ partners }) => partners.length)
        .map((selection) => ({
          ...selection,
          partners: selection.partners.flatMap((partner) => {
            // reportMissingOffer returns an empty array, which flatMap flattens to nothing: the
            // partner disappears from its list.
            if (!partner.offer) return reportMissingOffer(partner);
            // The end goes into copies of the offer and the partner, so the objects of the answer
            // stay unchanged.
            const end = PartnerService.getEndDateOffer(partner.offer);
            return { ...partner, offer: { ...partner.offer, end } };
          }),
        })),
    }))
    .filter(({ selections }) => selections.length);
}

/** The maintainers of the search index look for this exact text in the console. */
function reportMissingOffer({ id, name }: PartnerThumbnail): [] {
  console.error(
    `Le partenaire ${id} ${name} n'a pas d'offre. \n${' '.repeat(44)}A corriger coté indexation thumbnail-partner`,
  );
  return [];
}
