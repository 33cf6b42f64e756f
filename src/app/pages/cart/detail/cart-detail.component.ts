/*
 * Gives the inherited cart detail logic its template, styles and building blocks. The class body
 * is empty, so whatever state or method the template uses comes from `DefaultCartDetailComponent`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultCartDetailComponent } from '@core/cart/cart-detail.component';
import { CartPropertyAccessorPipe } from '@core/cart/cart-property-accessor.pipe';
import { TextDirective } from '@core/editors/text.directive';
import { CartDetailListComponent } from '../../../shared/cart/cart-detail-list/cart-detail-list.component';
import { CartStepperComponent } from '../../../shared/cart/cart-stepper/cart-stepper.component';
import { CartFeesComponent } from '../../../shared/checkout/cart-fees/cart-fees.component';
import { PriceComponent } from '../../../shared/price/price.component';
import { SummaryLayoutComponent } from '../../../shared/summary-layout/summary-layout.component';

/**
 * With `OnPush`, a change made inside an existing object does not refresh the view by itself; new
 * data should come through signals, inputs or the async pipe.
 */
@Component({
  selector: 'app-cart-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CartDetailListComponent,
    CartFeesComponent,
    CartPropertyAccessorPipe,
    CartStepperComponent,
    PriceComponent,
    SummaryLayoutComponent,
    TextDirective,
  ],
  templateUrl: './cart-detail.component.html',
  styleUrl: './cart-detail.component.scss',
})
export class CartDetailComponent extends DefaultCartDetailComponent {}
