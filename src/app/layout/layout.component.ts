/*
 * Puts the frame of the site together: toolbars, banners, breadcrumb, back button, the routed page
 * and the footer. The class itself only holds lists of addresses on which parts of that frame are
 * hidden; the rest is inherited. Most of these lists replace those of the base class, so an
 * address needed from there has to be repeated here. Catalogue pages are shared between two lists,
 * which keeps the breadcrumb and the back button in step.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ToolbarAdminComponent } from '@core/editors/toolbar-admin.component';
import { StickyBarDirective } from '@core/screens/sticky-bar.directive';
import type { UrlRule } from '@core/addresses/url-rule';
import { DefaultLayoutComponent } from '@core/shell/layout.component';
import { DefaultScrollToTopButtonComponent } from '@core/shell/scroll-to-top-button.component';
import { NavigationBackComponent } from '../shared/navigation-back/navigation-back.component';
import { LoaderComponent } from '../shared/loader/loader.component';
import { SurveyHintComponent } from '../shared/survey/survey-hint.component';
import { SurveyHintToolbarComponent } from '../shared/survey/survey-hint-toolbar.component';
import { BannerMaintenanceComponent } from './banner-maintenance/banner-maintenance.component';
import { BannerWelcomeMessageComponent } from './banner-welcome-message/banner-welcome-message.component';
import { BreadcrumbComponent } from './breadcrumb/breadcrumb.component';
import { CookieBannerComponent } from './cookie-banner/cookie-banner.component';
import { CoveringComponent } from './covering/covering.component';
import { FooterComponent } from './footer/footer.component';
import { OptInBannerComponent } from './opt-in/opt-in-banner.component';
import { ToolbarComponent } from './toolbar/toolbar.component';

/** Pages with their own breadcrumb. */
const catalogUrls: readonly UrlRule[] = [
  { url: '/partner-catalog' },
  { url: '/partner-catalog/category/[0-9]+' },
  { url: '/partner-catalog/category/[0-9]+/selection/[0-9]*' },
];

/**
 * Angular knows only the components listed in `imports` within this template, so a new part of the
 * frame has to be added here as well as in the HTML. The order of the list has no effect.
 */
@Component({
  selector: 'app-layout',
  imports: [
    BannerMaintenanceComponent,
    BannerWelcomeMessageComponent,
    BreadcrumbComponent,
    CookieBannerComponent,
    NavigationBackComponent,
    DefaultScrollToTopButtonComponent,
    CoveringComponent,
    FooterComponent,
    LoaderComponent,
    OptInBannerComponent,
    RouterOutlet,
    StickyBarDirective,
    SurveyHintComponent,
    SurveyHintToolbarComponent,
    ToolbarAdminComponent,
    ToolbarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './layout.component.html',
  styleUrl: './layout.component.scss',
})
export class LayoutComponent extends DefaultLayoutComponent {
  /**
   * Rules come in two forms, plain addresses and objects with a pattern. The shared catalogue
   * rules use patterns, because category and selection numbers vary:
   * `/partner-catalog/category/12/selection/3` fits the last of them.
   */
  protected override readonly hiddenBreadcrumbUrls: readonly UrlRule[] = [
    '/not-found',
    '/home-connected',
    '/charity-corner',
    '/program',
    '/store-locator/list/storeLocator',
    ...catalogUrls,
  ];
  /**
   * Covers the start page and the pages around sign-in and registration, besides most of those
   * without a breadcrumb. A new page without a breadcrumb does not lose its back button by itself;
   * it has to be entered in both lists. In the cart rule the doubled backslash is needed for the
   * pattern to receive `\w+`, which stands for one or more word characters, such as `success`.
   */
  protected override readonly hiddenBackUrls: readonly UrlRule[] = [
    '',
    '/not-found',
    '/login',
    '/program',
    '/home-connected',
    '/charity-corner',
    ...catalogUrls,
    '/register/check-card',
    '/register/quiz-question',
    '/register/confirmation',
    '/store-locator/list/storeLocator',
    // Back would open the bank's page.
    { url: '/cart/status/\\w+' },
  ];
  /**
   * The list for small screens below is separate and repeats these two entries, so a page that
   * should never have a footer belongs in both.
   */
  protected override readonly hiddenFooterUrls: readonly UrlRule[] = ['/not-found', '/'];
  /** Below 768 px */
  protected readonly hiddenFooterUrlsMobile: readonly UrlRule[] = [
    '/not-found',
    '/',
    '/store-locator',
  ];
  protected override readonly hiddenOptInBannerUrls: readonly UrlRule[] = ['/not-found'];
}
