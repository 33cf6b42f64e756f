import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationBackDirective } from '@core/native/navigation-back.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultNavigationBackComponent } from '@core/shell/navigation-back.component';

/**
 * The way back on narrow screens, where the breadcrumb has no room. It says the same on every page,
 * whatever text the page asks for.
 */
@Component({
  selector: 'app-navigation-back',
  imports: [IconComponent, NavigationBackDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button type="button" class="btn btn-link back-link" coreNavigationBack>
      @if (iconClass(); as icon) {
        <core-icon [name]="icon" [class]="iconPosition()" />
      }
      <span>{{ 'ZELBO.cart.cta.back' | translate }}</span>
    </button>
  `,
  styles: `
    @use 'widths';

    :host {
      display: block;

      @media (width >= widths.$tablet) {
        display: none;
      }
    }

    // In line with the page
    .back-link {
      margin-inline-start: calc(-1 * var(--space-2));
    }

    .after {
      order: 1;
    }
  `,
})
export class NavigationBackComponent extends DefaultNavigationBackComponent {}
