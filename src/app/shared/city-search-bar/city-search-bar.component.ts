import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultCitySearchBarComponent } from '@core/places/city-search-bar.component';
import { IconComponent } from '@core/screens/icon.component';
import { PlacePredictionsComponent } from '../place-predictions/place-predictions.component';

let count = 0;

@Component({
  selector: 'app-city-search-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PlacePredictionsComponent, TranslatePipe],
  templateUrl: './city-search-bar.component.html',
  styleUrl: './city-search-bar.component.scss',
})
export class CitySearchBarComponent extends DefaultCitySearchBarComponent {
  /** Must differ if the page has two search bars. */
  readonly fieldId = input('place');

  /** Id of the list, and prefix of the ids of its rows */
  protected readonly id = `places-${count++}`;
}
