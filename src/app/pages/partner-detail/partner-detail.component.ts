/*
 * Binds the partner page's template and styles to behaviour that comes whole from
 * DefaultPartnerDetailComponent. The class body is empty, so loading, state and handlers are
 * inherited, and this layer decides only which components, directives and pipes the template may
 * use. A change in the base class therefore reaches this page directly, while a change of looks
 * stays here.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatTab, MatTabGroup, MatTabLabel } from '@angular/material/tabs';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkDirective } from '@core/screens/links/link.directive';
import { IfCookieAcceptedDirective } from '@core/consent/cookie-rules';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TextDirective } from '@core/editors/text.directive';
import { ImageGalleryTriggerDirective } from '@core/partners/detail/image-gallery-trigger.directive';
import { DefaultPartnerDetailComponent } from '@core/partners/detail/partner-detail.component';
import { IconComponent } from '@core/screens/icon.component';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { PartnerOfferListComponent } from '../../shared/offer/partner-offer-list.component';
import { PartnerFavoriteToggleComponent } from '../../shared/partner/favorite-toggle/partner-favorite-toggle.component';
import { TagComponent } from '../../shared/partner/tag/tag.component';
import { SimilarPartnersAndProductsComponent } from '../../shared/similar-partners-and-products/similar-partners-and-products.component';
import { FailedComponent } from '../../shared/states/failed.component';
import { PartnerMapComponent } from './partner-map.component';

@Component({
  selector: 'app-partner-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FailedComponent,
    IconComponent,
    IfCookieAcceptedDirective,
    IfModulesEnabledDirective,
    ImageGalleryTriggerDirective,
    LinkDirective,
    LoaderComponent,
    MatTab,
    MatTabGroup,
    MatTabLabel,
    NgTemplateOutlet,
    PartnerFavoriteToggleComponent,
    PartnerMapComponent,
    PartnerOfferListComponent,
    SimilarPartnersAndProductsComponent,
    TagComponent,
    TextDirective,
    TrackingDirective,
    TranslatePipe,
  ],
  templateUrl: './partner-detail.component.html',
  styleUrl: './partner-detail.component.scss',
})
export class PartnerDetailComponent extends DefaultPartnerDetailComponent {}
