/*
 * Puts together the home page of a connected member from independent sections such as entries,
 * slides, savings and the last offer seen. The inherited class supplies the data, and the
 * directives for cookies, language and modules decide which sections appear.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IfCookieAcceptedDirective } from '@core/consent/cookie-rules';
import { DefaultHomeConnectedComponent } from '@core/content/home-connected.component';
import { TextDirective } from '@core/editors/text.directive';
import { PartnerService } from '@core/partners/partner.service';
import { IfLangIsDirective } from '@core/screens/view-rules/language-rules';
import { IfModulesEnabledDirective, ModuleValuePipe } from '@core/screens/view-rules/module-rules';
import { CarouselComponent } from '../../shared/carousel/carousel.component';
import { CitySearchBarComponent } from '../../shared/city-search-bar/city-search-bar.component';
import { SavingsComponent } from '../../shared/savings/savings.component';
import { SimilarPartnersAndProductsComponent } from '../../shared/similar-partners-and-products/similar-partners-and-products.component';
import { HomeEntriesComponent } from './home-entries.component';
import { HomeSlideComponent } from './home-slide.component';
import { LastOfferSeenComponent } from './last-offer-seen.component';
import { SelectionComponent } from './selection.component';
import { TagSectionComponent } from './tag-section.component';

/**
 * The `PartnerService` provided here lives and ends with this page. Child components that inject
 * it get this same instance, unless they provide their own, so they share its state among
 * themselves but not with the rest of the app. Removing the line would bring back the shared one.
 * `AsyncPipe` suits `OnPush`: it marks the view for a check on each new value and unsubscribes
 * when the view goes.
 */
@Component({
  selector: 'app-home-connected',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AsyncPipe,
    CarouselComponent,
    CitySearchBarComponent,
    HomeEntriesComponent,
    HomeSlideComponent,
    IfCookieAcceptedDirective,
    IfLangIsDirective,
    IfModulesEnabledDirective,
    LastOfferSeenComponent,
    ModuleValuePipe,
    SavingsComponent,
    SelectionComponent,
    SimilarPartnersAndProductsComponent,
    TagSectionComponent,
    TextDirective,
  ],
  // An instance of its own, so that the lists here do not change the streams of the partner page
  providers: [PartnerService],
  templateUrl: './home-connected.component.html',
  styleUrl: './home-connected.component.scss',
})
export class HomeConnectedComponent extends DefaultHomeConnectedComponent {}
