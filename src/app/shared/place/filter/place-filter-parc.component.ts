import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPlaceFilterSkiComponent } from '@core/places/ticket-shop/place-filter-ski.component';
import { IconComponent } from '@core/screens/icon.component';
import { VisitDaysComponent } from '../../forms/visit-days/visit-days.component';
import { FailedComponent } from '../../states/failed.component';

/** Filter for parks: days only */
@Component({
  selector: 'app-place-filter-parc',
  imports: [
    FailedComponent,
    IconComponent,
    ReactiveFormsModule,
    TextDirective,
    TranslatePipe,
    VisitDaysComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './place-filter-parc.component.html',
  styleUrl: './place-filter.scss',
})
export class PlaceFilterParcComponent extends DefaultPlaceFilterSkiComponent {}
