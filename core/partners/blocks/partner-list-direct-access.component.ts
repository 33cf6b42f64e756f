import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize } from 'rxjs';
import { CategoryService, type SampledCategory } from '../category.service';
import type { PartnerThumbnail } from '../partner.model';
import { PartnerService } from '../partner.service';

/** Categories, lists in each, and partners in each of these */
const PLACES = { categories: 6, lists: 3, partners: 6 };

/** Null holds the place of a partner that is on its way. */
export interface DirectAccessCategory extends Omit<SampledCategory, 'selections'> {
  selections: readonly { partners: readonly (PartnerThumbnail | null)[] }[];
}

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
    inject(CategoryService)
      .getSampledCategoriesPartners(PLACES.partners)
      .pipe(
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(),
      )
      .subscribe({
        next: (categories) => this.categories.set(withOffers(categories)),
        // The places stay.
        error: () => undefined,
      });
  }
}

/** Drops what the API sends empty, and partners that grant nothing. */
function withOffers(categories: readonly SampledCategory[]): SampledCategory[] {
  return categories
    .map((category) => ({
      ...category,
      selections: category.selections
        .filter(({ partners }) => partners.length)
        .map((selection) => ({
          ...selection,
          partners: selection.partners.flatMap((partner) => {
            if (!partner.offer) return reportMissingOffer(partner);
            const end = PartnerService.getEndDateOffer(partner.offer);
            return { ...partner, offer: { ...partner.offer, end } };
          }),
        })),
    }))
    .filter(({ selections }) => selections.length);
}

/** For those who keep the index of the tiles: the words by which they look for it. */
function reportMissingOffer({ id, name }: PartnerThumbnail): [] {
  console.error(
    `Le partenaire ${id} ${name} n'a pas d'offre. \n${' '.repeat(44)}A corriger coté indexation thumbnail-partner`,
  );
  return [];
}
