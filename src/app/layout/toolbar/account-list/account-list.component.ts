/*
 * Renders the account list with the data and handlers of DefaultAccountListComponent, and adds one
 * input by which the parent says where the list stands. Both the burger menu and the toolbar's
 * second row import it, so a template change has to suit both places.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { DefaultAccountListComponent } from '@core/header/account-list.component';
import { IconComponent } from '@core/screens/icon.component';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { MemberGreetingComponent } from './member-greeting.component';

/**
 * A parent that leaves isInPanel unset gets the layout for outside the panel.
 */
@Component({
  selector: 'app-account-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    IfModulesEnabledDirective,
    MemberGreetingComponent,
    PageLinkDirective,
    TrackingDirective,
    TranslatePipe,
  ],
  templateUrl: './account-list.component.html',
  styleUrl: './account-list.component.scss',
})
export class AccountListComponent extends DefaultAccountListComponent {
  /**
   * Inside the burger menu, whose panel has its own greeting. Clicks on the attestation are tracked
   * there.
   */
  readonly isInPanel = input(false);
}
