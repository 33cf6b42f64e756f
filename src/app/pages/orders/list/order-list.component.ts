/*
 * Lays out the account's orders inside the shared account area, from line, state and price parts.
 * Loading and other behaviour are left to the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultAccountOrderListComponent } from '@core/orders/order-list.component';
import { AccountAreaComponent } from '../../../shared/account/area/account-area.component';
import { MakeAWishStoreLocatorComponent } from '../../../shared/account/make-a-wish-store-locator/make-a-wish-store-locator.component';
import { LineComponent } from '../../../shared/line/line.component';
import { LinesComponent } from '../../../shared/line/lines.component';
import { OrderStateComponent } from '../../../shared/order/order-state.component';
import { PriceComponent } from '../../../shared/price/price.component';
import { EmptyComponent } from '../../../shared/states/empty.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * The empty and the failed state have separate components, so that having no orders need not look
 * like an error. The store locator is the same component that the wish page uses. Changing one of
 * these shared parts therefore affects other pages too.
 */
@Component({
  selector: 'app-account-order-list',
  imports: [
    AccountAreaComponent,
    EmptyComponent,
    FailedComponent,
    LineComponent,
    LinesComponent,
    MakeAWishStoreLocatorComponent,
    OrderStateComponent,
    PriceComponent,
    PageLinkDirective,
    TextDirective,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './order-list.component.html',
  styleUrl: './order-list.component.scss',
})
export class AccountOrderListComponent extends DefaultAccountOrderListComponent {}
