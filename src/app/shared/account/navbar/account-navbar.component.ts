import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultAccountNavbarComponent } from '@core/account/account-navbar.component';
import { ResponsiveService } from '@core/device/responsive.service';
import { TextDirective } from '@core/editors/text.directive';

/** Only for wide windows. On others, the account home links to every page. */
@Component({
  selector: 'app-account-navbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageLinkDirective, TextDirective, TranslatePipe],
  template: `
    @if (size() === 'xl') {
      <nav [attr.aria-label]="'ZELBO.account.title' | translate">
        @for (entry of entries(); track entry.path) {
          <a
            class="text-uppercase"
            [coreText]="entry.text"
            [routerLink]="entry.path"
            [attr.aria-current]="entry === current() ? 'page' : null"
          ></a>
        }
      </nav>
    }
  `,
  styles: `
    @use 'widths';

    nav {
      display: flex;
      justify-content: space-between;
      margin-bottom: var(--space-6);
      border-radius: var(--radius-md);
      background: var(--color-surface);
      box-shadow: var(--shadow-sm);

      @media (width < widths.in-letters(widths.$desktop)) {
        flex-wrap: wrap;
      }
    }

    a {
      display: grid;
      flex: 1 1 auto;
      place-items: center;
      min-height: 3.5rem;
      padding: var(--space-2) var(--space-3);
      border-radius: var(--radius-md);
      color: var(--color-ink);
      font-size: var(--text-xs);
      font-weight: 650;
      letter-spacing: 0.03em;
      line-height: 1.25;
      text-align: center;
      text-decoration: none;

      &:hover {
        color: var(--color-brand);
      }

      &[aria-current] {
        background: var(--color-brand-soft);
        color: var(--color-brand-strong);
        text-decoration: underline;
        text-decoration-thickness: 2px;
      }
    }
  `,
})
export class AccountNavbarComponent extends DefaultAccountNavbarComponent {
  protected readonly size = inject(ResponsiveService).size;
}
