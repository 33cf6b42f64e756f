/*
 * Gives the core's welcome banner the template, styles and icons of this site. Its conditions,
 * timer and closing are inherited, so only the looks can be changed here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultBannerWelcomeMessageComponent } from '@core/shell/banners/banner-welcome-message.component';
import { IconComponent } from '@core/screens/icon.component';

@Component({
  selector: 'app-banner-welcome-message',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TranslatePipe],
  templateUrl: './banner-welcome-message.component.html',
  styleUrl: './banner-welcome-message.component.scss',
})
export class BannerWelcomeMessageComponent extends DefaultBannerWelcomeMessageComponent {}
