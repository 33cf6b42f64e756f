import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultOptInBannerComponent } from '@core/opt-ins/opt-in-banner.component';

@Component({
  selector: 'app-opt-in-banner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  templateUrl: './opt-in-banner.component.html',
  styleUrl: './opt-in-banner.component.scss',
})
export class OptInBannerComponent extends DefaultOptInBannerComponent {}
