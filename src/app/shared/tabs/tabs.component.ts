import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * The pages of one room, side by side: its content is links, the current one with `aria-current`.
 *
 *     <app-tabs [name]="…">
 *       <a routerLink="/favorites" routerLinkActive ariaCurrentWhenActive="page">…</a>
 *     </app-tabs>
 */
@Component({
  selector: 'app-tabs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<nav [attr.aria-label]="name()"><ng-content /></nav>',
  styles: `
    nav {
      display: flex;
      gap: var(--space-5);
      margin-bottom: var(--space-5);
      overflow-x: auto;
      box-shadow: inset 0 -1px var(--color-line);
      scrollbar-width: none;
    }

    :host ::ng-deep nav > a {
      flex: none;
      padding: 0.75rem 0 0.625rem;
      border-bottom: 3px solid transparent;
      color: var(--color-ink-soft);
      font-weight: 600;
      text-decoration: none;

      &:hover {
        color: var(--color-brand);
      }

      &:focus-visible {
        outline-offset: -3px;
      }

      &[aria-current] {
        border-color: var(--color-brand);
        color: var(--color-ink);
      }
    }
  `,
})
export class TabsComponent {
  /** What the tabs lead to, for screen readers */
  readonly name = input.required<string>();
}
