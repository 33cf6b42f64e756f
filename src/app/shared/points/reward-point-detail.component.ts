/*
 * Shows the points balance on a card that links to `historyPath`. The balance is written twice:
 * `appCountUp` animates one copy and hides it from screen readers, which get the plain number from
 * the `visually-hidden` copy instead of every step. The balance, the path and the count options
 * come from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultRewardPointDetailComponent } from '@core/points/reward-point-detail.component';
import { IconComponent } from '@core/screens/icon.component';
import { CountUpDirective } from './count-up.directive';

/**
 * The number is created together with the first balance, so it counts up from 0. Later balances
 * reuse the same element and count from the old number. `tabular-nums` makes the digits equally
 * wide, which keeps the number from shaking meanwhile.
 */
@Component({
  selector: 'app-reward-point-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CountUpDirective, IconComponent, PageLinkDirective, TextDirective],
  template: `
    <a class="card" [routerLink]="historyPath">
      <img alt="" width="72" height="72" src="/assets/img/points.svg" />
      <span class="name" coreText="ZELBO.reward-point.detail.name"></span>
      <strong>
        @if (points(); as balance) {
          <span [appCountUp]="balance.value" [options]="countUpOptions"></span>
          <span class="visually-hidden">{{ balance.value }}</span>
        }
      </strong>
      <core-icon name="chevron-right" />
    </a>
  `,
  styles: `
    a {
      display: grid;
      grid-template-columns: auto 1fr auto auto;
      gap: var(--space-3);
      align-items: center;
      padding-block: var(--space-3);
      color: var(--color-ink);
      text-decoration: none;
      transition: box-shadow var(--calm) var(--ease);

      &:hover {
        box-shadow: var(--shadow-md);
      }
    }

    .name {
      font-weight: 650;
    }

    strong {
      color: var(--color-brand-strong);
      font: 700 var(--text-2xl) / 1.2 var(--font-title);
      font-variant-numeric: tabular-nums;
    }

    core-icon {
      color: var(--color-ink-soft);
    }
  `,
})
export class RewardPointDetailComponent extends DefaultRewardPointDetailComponent {}
