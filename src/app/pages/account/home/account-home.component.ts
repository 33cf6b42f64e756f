/*
 * Shows the account's start page as a grid of cards, one for each entry of the inherited pages
 * signal. An entry's path serves as link target, as tracking key and as key into the picture
 * table. The reward points appear above the cards if the point_reward module is enabled.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultAccountHomeComponent } from '@core/account/account-home.component';
import type { AccountPath } from '@core/account/account-pages';
import { TextDirective } from '@core/editors/text.directive';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { RewardPointDetailComponent } from '../../../shared/points/reward-point-detail.component';

@Component({
  selector: 'app-account-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IfModulesEnabledDirective,
    RewardPointDetailComponent,
    PageLinkDirective,
    TextDirective,
  ],
  template: `
    <div class="page">
      <h1 coreText="ZELBO.account.title"></h1>
      <app-reward-point-detail *coreIfModulesEnabled="['point_reward']" />
      <ul>
        @for (page of pages(); track page.path) {
          <li>
            <a class="card" [routerLink]="page.path">
              <img alt="" width="96" height="96" [src]="'/assets/img/' + pictures[page.path]" />
              <span class="text-uppercase" [coreText]="page.text"></span>
            </a>
          </li>
        }
      </ul>
    </div>
  `,
  styleUrl: './account-home.component.scss',
})
export class AccountHomeComponent extends DefaultAccountHomeComponent {
  /**
   * The Record type makes the compiler ask for a picture whenever AccountPath gains a path. For
   * '/account/orders' the template builds '/assets/img/shopping_trolley_blue.svg'.
   */
  protected readonly pictures: Readonly<Record<AccountPath, string>> = {
    '/account/personal-information': 'man_blue.svg',
    '/account/wish-list': 'thumb_blue.svg',
    '/account/optin-list': 'cloche.svg',
    '/account/favorite-list': 'heart.svg',
    '/account/attestation': 'idcard_blue.svg',
    '/account/orders': 'shopping_trolley_blue.svg',
    '/account/savings': 'piggy_bank_blue.svg',
  };
}
