/*
 * Gives the inherited cookie banner this site's template, styles and page links; the class body is
 * empty, so all behaviour comes from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultCookieBannerComponent } from '@core/consent/cookie-banner.component';

@Component({
  selector: 'app-cookie-banner',
  imports: [PageLinkDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './cookie-banner.component.html',
  styleUrl: './cookie-banner.component.scss',
})
export class CookieBannerComponent extends DefaultCookieBannerComponent {}
