/*
 * Gives the inherited pagination of partner lists its own template and styles. The class adds no
 * members, so inputs, outputs and page logic are those of DefaultPartnerPaginationComponent.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultPartnerPaginationComponent } from '@core/partners/tiles/partner-pagination.component';
import { IconComponent } from '@core/screens/icon.component';

@Component({
  selector: 'app-partner-pagination',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TranslatePipe],
  templateUrl: './partner-pagination.component.html',
  styleUrl: './partner-pagination.component.scss',
})
export class PartnerPaginationComponent extends DefaultPartnerPaginationComponent {}
