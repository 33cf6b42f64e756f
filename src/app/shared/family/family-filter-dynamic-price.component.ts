/*
 * Gives the dynamic price filter its own template and styles, with the behaviour inherited
 * unchanged from `DefaultFamilyFilterDynamicPriceComponent`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkDirective } from '@core/screens/links/link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultFamilyFilterDynamicPriceComponent } from '@core/shop/family-filter-dynamic-price.component';
import { VisitDaysComponent } from '../forms/visit-days/visit-days.component';
import { FailedComponent } from '../states/failed.component';
import { TilesComponent } from '../tile/tiles.component';

@Component({
  selector: 'app-family-filter-dynamic-price',
  imports: [
    FailedComponent,
    IconComponent,
    LinkDirective,
    ReactiveFormsModule,
    TextDirective,
    TilesComponent,
    TranslatePipe,
    VisitDaysComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './family-filter-dynamic-price.component.html',
  styleUrl: './family-filter-dynamic-price.component.scss',
})
export class FamilyFilterDynamicPriceComponent extends DefaultFamilyFilterDynamicPriceComponent {}
