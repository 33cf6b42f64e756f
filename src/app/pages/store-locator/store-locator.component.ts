/*
 * Combines the inherited store search with a panel that can cover the map. Choosing a position or
 * asking for the member's location runs the base class first and then hides the panel on screens
 * below "xl". Escape hides it there too and returns the focus to the toggle button.
 */
import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { ResponsiveService } from '@core/device/responsive.service';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultStoreLocatorComponent } from '@core/places/store-locator.component';
import { StoreLocatorService } from '@core/places/store-locator.service';
import type { Position } from '@core/partners/detail/partner-position';
import { IconComponent } from '@core/screens/icon.component';
import { CitySearchBarComponent } from '../../shared/city-search-bar/city-search-bar.component';
import { FailedComponent } from '../../shared/states/failed.component';
import { PartnerThumbnailListComponent } from '../../shared/partner/tile-list/partner-thumbnail-list.component';
import { CategoryFilterComponent } from './category-filter.component';
import { PartnersMapComponent } from './partners-map.component';

/** The panel is a column beside the map on wide screens, and a sheet over it on others. */
@Component({
  selector: 'app-store-locator',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CategoryFilterComponent,
    CitySearchBarComponent,
    FailedComponent,
    IconComponent,
    PartnersMapComponent,
    PartnerThumbnailListComponent,
    PageLinkDirective,
    TextDirective,
    TranslatePipe,
  ],
  host: {
    '[class.is-list-hidden]': 'hideSidebar()',
    // Open menus close first: they listen to the document.
    '(window:keydown.escape)': 'onEscape($event)',
  },
  templateUrl: './store-locator.component.html',
  styleUrl: './store-locator.component.scss',
})
export class StoreLocatorComponent extends DefaultStoreLocatorComponent {
  /**
   * inject works here because field initialisers run while Angular creates the component. The
   * centre is read once, at that moment.
   */
  protected override readonly defaultCenter = inject(StoreLocatorService).defaultLatLngForLang.nl;
  /**
   * Like the other overrides, this is set after the base constructor has run, so code in that
   * constructor can't see it.
   */
  protected override readonly minPartners = 5;
  protected override readonly partnersPagedLimit = 10;

  private readonly responsive = inject(ResponsiveService);
  /**
   * Undefined until the view exists, or while the template draws no such element, hence the "?."
   * in onEscape.
   */
  private readonly toggle = viewChild<ElementRef<HTMLElement>>('toggle');

  protected override changeMapCoordinates(position: Position): void {
    super.changeMapCoordinates(position);
    this.uncoverMap();
  }

  protected override getCurrentCoordinatesByGeolocation(): void {
    super.getCurrentCoordinatesByGeolocation();
    // Runs as soon as the base call returns, without waiting for the browser to deliver a
    // position.
    this.uncoverMap();
  }

  protected onEscape(event: Event): void {
    // Leaves the key alone if another listener has already used it, if the panel is hidden, or if
    // the panel sits beside the map.
    if (event.defaultPrevented || this.hideSidebar() || this.responsive.size() === 'xl') return;
    // Marks the key as used, so that later listeners that make the same check leave it alone.
    event.preventDefault();
    this.toggleSidebar(true);
    // The focus may be inside the panel that is being hidden, so it moves to a control outside the
    // hidden content.
    this.toggle()?.nativeElement.focus();
  }

  /** On narrow screens, the panel covers the map. */
  private uncoverMap(): void {
    // True means hidden, as in onEscape. On "xl" nothing happens, since the map is already
    // visible.
    if (this.responsive.size() !== 'xl') this.toggleSidebar(true);
  }
}
