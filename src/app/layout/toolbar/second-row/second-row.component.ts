/*
 * Assembles the toolbar's second row from the menus, search bar, cart link and account list, on
 * top of the state inherited from DefaultToolbarSecondRowComponent. The parts handle their own
 * focus and layout, so this class adds no logic.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuToggleDirective } from '@core/header/menu-toggle.directive';
import { DefaultToolbarSecondRowComponent } from '@core/header/toolbar-second-row.component';
import { IconComponent } from '@core/screens/icon.component';
import {
  IfModuleHasValueDirective,
  IfModulesEnabledDirective,
} from '@core/screens/view-rules/module-rules';
import { IfNotUrlDirective } from '@core/screens/view-rules/url-rules';
import { OptInBannerComponent } from '../../opt-in/opt-in-banner.component';
import { AccountListComponent } from '../account-list/account-list.component';
import { BurgerMenuComponent } from '../burger-menu/burger-menu.component';
import { CartLinkComponent } from '../cart-link.component';
import { CategoryBarComponent } from '../category-bar/category-bar.component';
import { SearchBarComponent } from '../search-bar/search-bar.component';

/**
 * Some parts depend on where and how the template places them. The burger menu looks for a header
 * element around it and otherwise takes 0 as its offset. The category bar overwrites its host's
 * class attribute, so a class set on it here would be lost.
 */
@Component({
  selector: 'app-toolbar-second-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountListComponent,
    BurgerMenuComponent,
    CartLinkComponent,
    CategoryBarComponent,
    IconComponent,
    IfModuleHasValueDirective,
    IfModulesEnabledDirective,
    IfNotUrlDirective,
    MenuToggleDirective,
    OptInBannerComponent,
    SearchBarComponent,
    TranslatePipe,
  ],
  templateUrl: './second-row.component.html',
  styleUrl: './second-row.component.scss',
})
export class ToolbarSecondRowComponent extends DefaultToolbarSecondRowComponent {}
