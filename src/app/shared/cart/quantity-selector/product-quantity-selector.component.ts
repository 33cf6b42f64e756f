/*
 * Supplies the template and styles for the inherited quantity logic, and labels the whole group of
 * controls with the product's name.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultProductQuantitySelectorComponent } from '@core/cart/product-quantity-selector.component';
import { ResponsiveService } from '@core/device/responsive.service';

/** A number field with buttons; on phones, a list */
@Component({
  selector: 'app-product-quantity-selector',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  host: { role: 'group', '[attr.aria-label]': 'name()' },
  templateUrl: './product-quantity-selector.component.html',
  styleUrl: './product-quantity-selector.component.scss',
})
export class ProductQuantitySelectorComponent extends DefaultProductQuantitySelectorComponent {
  /** The product's name, for screen readers */
  readonly name = input<string>();

  /**
   * Passes on the signal itself, not its current value, so the template can switch between field
   * and list when the window changes.
   */
  protected readonly size = inject(ResponsiveService).size;
}
