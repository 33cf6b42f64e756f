/*
 * Supplies the template, styles and template imports for the menu logic inherited from
 * DefaultBrokerMenuComponent. ToolbarFirstRowComponent imports it to place it in the first row.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultBrokerMenuComponent } from '@core/header/broker-menu.component';
import { MenuToggleDirective } from '@core/header/menu-toggle.directive';
import { IconComponent } from '@core/screens/icon.component';

@Component({
  selector: 'app-broker-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MenuToggleDirective, TranslatePipe],
  templateUrl: './broker-menu.component.html',
  styleUrl: './broker-menu.component.scss',
})
export class BrokerMenuComponent extends DefaultBrokerMenuComponent {}
