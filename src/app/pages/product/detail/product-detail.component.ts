/*
 * Puts together the product page: picture, price, quantity, offers, vouchers and similar products
 * are separate shared components, and DefaultProductDetailComponent holds the data and actions
 * that the template hands to them. The class adds no member, so a rule about what may be bought or
 * shown is to be looked for in the base or in those components, and not here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkDirective } from '@core/screens/links/link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { ResultsDirective } from '@core/screens/results.directive';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { DefaultProductDetailComponent } from '@core/shop/product-detail.component';
import { RemoveFirstPTagPipe } from '@core/texts/text.pipes';
import { BadgeComponent } from '../../../shared/badge/badge.component';
import { ProductQuantitySelectorComponent } from '../../../shared/cart/quantity-selector/product-quantity-selector.component';
import { FamilyFilterDynamicPriceComponent } from '../../../shared/family/family-filter-dynamic-price.component';
import { OpenStatePipe } from '../../../shared/family/open-state.pipe';
import { PictureComponent } from '../../../shared/picture/picture.component';
import { PriceComponent } from '../../../shared/price/price.component';
import { ProductOfferListComponent } from '../../../shared/product/product-offer-list.component';
import { ProductVoucherListComponent } from '../../../shared/product/product-voucher-list.component';
import { SimilarProductsComponent } from '../../../shared/product/similar-products.component';
import { VariableAmountFormComponent } from '../../../shared/product/variable-amount-form.component';
import { FailedComponent } from '../../../shared/states/failed.component';
import { SummaryLayoutComponent } from '../../../shared/summary-layout/summary-layout.component';

/**
 * With OnPush the view is refreshed after a signal it reads changes, an input changes or one of
 * its events fires. Changing a plain field or an object in place, for instance from a timer, would
 * leave the old content on screen. An unlisted component tag makes the template fail to compile,
 * so an import goes in together with its first use.
 */
@Component({
  selector: 'app-product-detail',
  imports: [
    BadgeComponent,
    FailedComponent,
    FamilyFilterDynamicPriceComponent,
    IconComponent,
    LinkDirective,
    OpenStatePipe,
    PictureComponent,
    PriceComponent,
    ProductOfferListComponent,
    ProductQuantitySelectorComponent,
    ProductVoucherListComponent,
    RemoveFirstPTagPipe,
    SimilarProductsComponent,
    SummaryLayoutComponent,
    TakesFocusDirective,
    ResultsDirective,
    TextDirective,
    TranslatePipe,
    VariableAmountFormComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './product-detail.component.html',
  styleUrl: './product-detail.component.scss',
})
export class ProductDetailComponent extends DefaultProductDetailComponent {}
