import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultHomeConnectedComponent } from '@core/content/home-connected.component';
import { SliderComponent } from '../../shared/slider/slider.component';

@Component({
  selector: 'app-home-connected',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SliderComponent, TranslatePipe],
  templateUrl: './home-connected.component.html',
  styleUrl: './home-connected.component.scss',
})
export class HomeConnectedComponent extends DefaultHomeConnectedComponent {}
