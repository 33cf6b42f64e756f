import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconComponent } from '@core/screens/icon.component';

/**
 * A tile in the shape of a ticket, for `app-tiles`. Its link or button covers the whole tile:
 *
 *     <app-ticket>
 *       <a [routerLink]="…">{{ product.title }}</a>
 *       <app-price [euros]="…" />
 *     </app-ticket>
 */
@Component({
  selector: 'app-ticket',
  imports: [IconComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'listitem' },
  template: `
    <div class="paper">
      <span class="title"><ng-content select="a, button" /></span>
      <div class="foot"><ng-content /><core-icon name="chevron-right" /></div>
    </div>
  `,
  styleUrl: './ticket.component.scss',
})
export class TicketComponent {}
