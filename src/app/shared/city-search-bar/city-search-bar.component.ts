import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultCitySearchBarComponent } from '@core/places/city-search-bar.component';
import { IconComponent } from '@core/screens/icon.component';

let count = 0;

@Component({
  selector: 'app-city-search-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TextDirective, TranslatePipe],
  templateUrl: './city-search-bar.component.html',
  styleUrl: './city-search-bar.component.scss',
})
export class CitySearchBarComponent extends DefaultCitySearchBarComponent {
  /** Of the list, and the beginning of those of its rows */
  protected readonly id = `places-${count++}`;
}
