/*
 * Shows one place of the ticket shop and links it to its catalogue entry.
 * DefaultPlaceDetailComponent supplies the place; the component looks up its type in the shared
 * CATALOGUES list, which also feeds the list page, to get the name and picture.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPlaceDetailComponent } from '@core/places/ticket-shop/place-detail.component';
import { IconComponent } from '@core/screens/icon.component';
import { ResultsDirective } from '@core/screens/results.directive';
import { BadgeComponent } from '../../../shared/badge/badge.component';
import { OpenStatePipe } from '../../../shared/family/open-state.pipe';
import { LinesComponent } from '../../../shared/line/lines.component';
import { PictureComponent } from '../../../shared/picture/picture.component';
import { PlaceFilterParcComponent } from '../../../shared/place/filter/place-filter-parc.component';
import { PlaceFilterSkiComponent } from '../../../shared/place/filter/place-filter-ski.component';
import { ProductItemComponent } from '../../../shared/product/product-item.component';
import { EmptyComponent } from '../../../shared/states/empty.component';
import { FailedComponent } from '../../../shared/states/failed.component';
import { CATALOGUES } from '../catalogues';

/**
 * The lookup compares the whole type with the code, unlike PlaceListComponent, which accepts a
 * name that merely begins with a code. Until a place is there, or when its type is not among the
 * three codes, catalogue gives undefined, and the template has to cope with that. Being computed,
 * the result is kept until a signal it read changes.
 */
@Component({
  selector: 'app-place-detail',
  imports: [
    BadgeComponent,
    EmptyComponent,
    FailedComponent,
    IconComponent,
    LinesComponent,
    OpenStatePipe,
    PictureComponent,
    PlaceFilterParcComponent,
    PlaceFilterSkiComponent,
    ProductItemComponent,
    PageLinkDirective,
    ResultsDirective,
    TextDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './place-detail.component.html',
  styleUrl: './place-detail.component.scss',
})
export class PlaceDetailComponent extends DefaultPlaceDetailComponent {
  /** The catalogue of the place */
  protected readonly catalogue = computed(() =>
    CATALOGUES.find(({ code }) => code === this.place()?.type),
  );
}
