/*
 * Draws two groups of links into the partner catalogue. Category tiles come from the parent, while
 * access type tiles come from a fixed list. Both pass their choice on in the address: a category
 * through the path, an access type through the `filters` parameter.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TextDirective } from '@core/editors/text.directive';
import type { Category } from '@core/partners/category.model';
import { titleSlug } from '@core/texts/text';
import { IconComponent } from '@core/screens/icon.component';

/** Links to the catalogue, by category and by access type. */
@Component({
  selector: 'app-home-entries',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PageLinkDirective, TextDirective, TrackingDirective],
  template: `
    <h2 coreText="ZELBO.home-connected.categories.header.title"></h2>
    <div class="tiles">
      @for (category of categories(); track category.id) {
        @if (category.title) {
          @let slug = slugOf(category.title);
          <a
            routerLink="/partner-catalog/category/{{ category.id }}"
            coreTracking="Nav_11"
            class="tile category-{{ category.id }} category-{{ slug }}"
            [queryParams]="{ filters: '', page: 1, source: 'homeConnected' }"
            [trackingKValue]="slug"
            [trackingValue]="{ Content_Categorie: slug, Content_Categorie_id: category.id }"
          >
            @if (category.picture?.background; as picture) {
              <img loading="lazy" alt="" [src]="picture" />
            }
            <span class="words">
              <b>{{ category.title }}</b>
              <span class="subtitle">{{ category.subtitle }}</span>
            </span>
          </a>
        }
      }
      <a class="tile all" routerLink="/partner-catalog">
        <span coreText="ZELBO.home-connected.catalogue.title"></span>
        <core-icon name="arrow-down" />
      </a>
    </div>

    <h2 coreText="ZELBO.home-connected.accessType.header.title"></h2>
    <div class="tiles">
      @for (accessType of accessTypes; track accessType) {
        <a
          class="tile access"
          routerLink="/partner-catalog"
          [queryParams]="{ filters: accessType, page: 1, source: 'homeConnected' }"
        >
          <img alt="" src="/assets/img/bremo-picto-{{ accessType }}.svg" />
          <span [coreText]="'ZELBO.home-connected.accessType.items.' + accessType"></span>
        </a>
      }
    </div>
  `,
  styleUrl: './home-entries.component.scss',
})
export class HomeEntriesComponent {
  /**
   * Entries without a title are skipped, and a missing picture just leaves out the image. Ids must
   * be unique, as they are the track key and part of the link.
   */
  readonly categories = input.required<readonly Category[]>();

  /**
   * Each value is used three times: as filter, in the picture name and in the translation key. So
   * "online" gives `filters=online`, `bremo-picto-online.svg` and a key ending in `items.online`.
   * A new entry needs its picture and its text as well.
   */
  protected readonly accessTypes = ['offline', 'online', 'webshop'];
  /**
   * Makes the imported function reachable from the template. The slug goes into a class name and
   * the tracking values, so a renamed category changes both; the class with the id stays stable.
   */
  protected readonly slugOf = titleSlug;
}
