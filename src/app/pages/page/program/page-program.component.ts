/*
 * Feeds the programme page with fixed lists, language-dependent store links and the mode of its
 * tooltips. The language and the screen size come in as signals, so links and tooltip mode follow
 * them without subscriptions. The visit is tracked once, at creation.
 */
import { ChangeDetectionStrategy, Component, computed, inject, viewChildren } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SendTrack } from '@core/events/tracking.actions';
import { TrackingTags } from '@core/events/tracking.model';
import { TextDirective } from '@core/editors/text.directive';
import { selectSelectedLang } from '@core/languages/lang.selectors';
import { ResponsiveService } from '@core/device/responsive.service';
import { ENVIRONMENT } from '@core/programme/environment';
import { BreadcrumbComponent } from '../../../layout/breadcrumb/breadcrumb.component';
import { NavigationBackComponent } from '../../../shared/navigation-back/navigation-back.component';
import { InfoBubbleComponent } from './info-bubble.component';
import { offers, programs, services } from './program-lists';

/** Presents the programme: cards, offers, app and insurances. */
@Component({
  selector: 'app-page-program',
  imports: [
    BreadcrumbComponent,
    InfoBubbleComponent,
    NavigationBackComponent,
    PageLinkDirective,
    TextDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './page-program.component.html',
  styleUrl: './page-program.component.scss',
})
export class PageProgramComponent {
  private readonly store = inject(Store);
  private readonly environment = inject(ENVIRONMENT);
  private readonly selectedLang = this.store.selectSignal(selectSelectedLang);
  private readonly size = inject(ResponsiveService).size;

  protected readonly programs = programs;
  protected readonly services = services;
  protected readonly offers = offers;
  /**
   * Ends with a slash, ready for a file name.
   */
  protected readonly documents = `${this.environment.documentsUrl}/medias/upload/pdf/`;

  /**
   * Undefined as long as no language is selected.
   */
  protected readonly lang = computed(() => this.selectedLang()?.code);
  /** The app's pages in the stores, in the current language. */
  protected readonly stores = computed(() => {
    // Without a language there would be no badge file to point to, so the list is empty. For 'nl',
    // the first entry gets the alt 'play-nl' and the badge '/assets/img/logo_google-play-nl.svg'.
    // In the address, replace fills in the first {{locale}} alone, as its pattern is a string.
    const lang = this.lang();
    if (!lang) return [];
    const { playStore, appStore } = this.environment.clientSites;
    return [
      { badge: 'google-play', alt: `play-${lang}`, href: playStore },
      { badge: 'app-store', alt: `store-${lang}`, href: appStore },
    ].map(({ badge, alt, href }) => ({
      alt,
      badge: `/assets/img/logo_${badge}-${lang}.svg`,
      href: href.replace('{{locale}}', lang),
    }));
  });

  /** On wide screens, tooltips open on hover. */
  protected readonly byTap = computed(() => this.size() !== 'xl');
  /**
   * Covers the bubbles rendered at the moment, and is empty before the first render.
   */
  private readonly tooltips = viewChildren(InfoBubbleComponent);

  constructor() {
    this.store.dispatch(SendTrack({ tagId: TrackingTags.Nav_12, kValue: 'program' }));
  }

  /**
   * Calling hide() emits nothing, so this cannot loop when it answers a bubble's tapped event.
   * That bubble noted its state before emitting and sets the opposite afterwards: a closed one
   * ends up as the only one open, and an open one stays closed.
   */
  protected closeAll(): void {
    this.tooltips().forEach((tooltip) => tooltip.hide());
  }
}
