/*
 * Shows a member's total savings as a card, with links to the orders and the shop. The inherited
 * totalSavings drives the middle part: its state picks between an error with a retry button, a
 * loader and the amount. The retry calls reload() on that same object, so the card follows its
 * next state without further wiring. The links below the amount appear only if displayLinks()
 * allows it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultSavingsComponent } from '@core/account/savings.component';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TextDirective } from '@core/editors/text.directive';
import { LoaderComponent } from '../loader/loader.component';
import { PriceComponent } from '../price/price.component';

/**
 * The failed state is tested first and waiting second, so record() is read only in the remaining
 * states. The covering link and the shop button lead to different routes, /quvo-shop and
 * /partner-catalog, yet both are tracked as 'quvo-shop'; keep that in mind when changing either.
 * The button also opens the catalog at page 1 with the webshop filter set.
 */
@Component({
  selector: 'app-savings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoaderComponent, PriceComponent, PageLinkDirective, TextDirective, TrackingDirective],
  template: `
    <div class="words">
      <h2>
        <span coreText="ZELBO.home-connected.savings.title"></span>
        <!-- Covers the card on phones and tablets. -->
        <a
          class="cover"
          routerLink="/quvo-shop"
          coreTracking="Nav_savings"
          trackingKValue="quvo-shop"
          [trackingValue]="trackerValue('quvo-shop')"
        >
          <span class="visually-hidden" coreText="ZELBO.home-connected.savings.links.shop"></span>
        </a>
      </h2>
      @if (totalSavings.state() === 'failed') {
        <p class="subtitle" role="status" coreText="ZELBO.failed.text"></p>
        <button
          type="button"
          class="btn btn-link"
          coreText="ZELBO.retry"
          (click)="totalSavings.reload()"
        ></button>
      } @else {
        <p class="amount">
          @if (totalSavings.state() === 'waiting') {
            <app-loader [isLocalized]="true" />
          } @else {
            <app-price [euros]="totalSavings.record()" />
          }
        </p>
        <p class="subtitle">
          <span coreText="ZELBO.home-connected.savings.amount_subtitle"></span>
        </p>
      }
    </div>
    @if (displayLinks()) {
      <div class="links">
        <a
          class="btn btn-outline"
          routerLink="/account/orders"
          coreTracking="Nav_savings"
          trackingKValue="orders"
          [trackingValue]="trackerValue('orders')"
        >
          <span coreText="ZELBO.home-connected.savings.links.orders"></span>
        </a>
        <a
          class="btn btn-primary"
          routerLink="/partner-catalog"
          coreTracking="Nav_savings"
          trackingKValue="quvo-shop"
          [queryParams]="{ filters: 'webshop', page: 1, source: 'homeConnected' }"
          [trackingValue]="trackerValue('quvo-shop')"
        >
          <span coreText="ZELBO.home-connected.savings.links.shop"></span>
        </a>
      </div>
    }
  `,
  styleUrl: './savings.component.scss',
  host: { class: 'card' },
})
export class SavingsComponent extends DefaultSavingsComponent {}
