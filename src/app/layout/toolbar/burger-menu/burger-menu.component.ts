import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { DefaultBurgerMenuComponent } from '@core/header/burger-menu.component';
import { catalogQuery } from '@core/header/menu-category';
import { MenuToggleDirective } from '@core/header/menu-toggle.directive';
import { IconComponent } from '@core/shell/icon.component';
import { IfModulesEnabledDirective } from '@core/shell/module-rules';
import { AccountListComponent } from '../account-list/account-list.component';
import { MemberGreetingComponent } from '../account-list/member-greeting.component';
import { ToolbarFirstRowComponent } from '../first-row/first-row.component';

@Component({
  selector: 'app-burger-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountListComponent,
    IconComponent,
    IfModulesEnabledDirective,
    MemberGreetingComponent,
    MenuToggleDirective,
    RouterLink,
    ToolbarFirstRowComponent,
    TrackingDirective,
    TranslatePipe,
  ],
  templateUrl: './burger-menu.component.html',
  styleUrl: './burger-menu.component.scss',
})
export class BurgerMenuComponent extends DefaultBurgerMenuComponent {
  protected readonly catalogQuery = catalogQuery;
}
