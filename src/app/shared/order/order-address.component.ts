/*
 * Prints a postal address from its one required input, below whatever title the parent projects.
 * Civility and country are optional lines of logic in the template; the other fields are printed
 * as they come.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderAddress } from '@core/orders/order.model';

/** An address of an order. The content is its title. */
@Component({
  selector: 'app-order-address',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    @let to = address();
    <ng-content />
    <p>
      @if (to.civility) {
        {{
          (to.civility === 1
            ? 'ZELBO.personal-information.form.civility.male'
            : 'ZELBO.personal-information.form.civility.female'
          ) | translate
        }}
      }
      {{ to.firstname }} {{ to.lastname }}<br />
      {{ to.address }}<br />
      {{ to.zipcode }} {{ to.city }}
      @if (to.country; as country) {
        @let key = 'ZELBO.cart.detail.cart_details.country.' + country.toLowerCase();
        @let name = key | translate;
        ({{ name === key ? country : name }})
      }
      <br />
      {{ to.phone }}
    </p>
  `,
  styles: `
    p {
      margin: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class OrderAddressComponent {
  /**
   * Civility 1 gives the male title, another truthy value the female one, and 0 or null none.
   * Country "FR" looks up the key ending in ".country.fr"; ngx-translate returns the key itself if
   * it has no text, and then the raw "FR" is shown.
   */
  readonly address = input.required<OrderAddress>();
}
