/*
 * Gives the core's maintenance banner the template, styles and icons of this site. The class adds
 * no logic: requests, height and closing are inherited, so changes to them belong in the base
 * class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultBannerMaintenanceComponent } from '@core/shell/banners/banner-maintenance.component';
import { IconComponent } from '@core/screens/icon.component';

@Component({
  selector: 'app-banner-maintenance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TranslatePipe],
  templateUrl: './banner-maintenance.component.html',
  styleUrl: './banner-maintenance.component.scss',
})
export class BannerMaintenanceComponent extends DefaultBannerMaintenanceComponent {}
