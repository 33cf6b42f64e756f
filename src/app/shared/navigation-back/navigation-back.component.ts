import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationBackDirective } from '@core/navigation/navigation-back.directive';
import { IconComponent } from '@core/shell/icon.component';

/** The way back on narrow screens, where the breadcrumb has no room. */
@Component({
  selector: 'app-navigation-back',
  imports: [IconComponent, NavigationBackDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button type="button" class="btn btn-link" coreNavigationBack>
      <core-icon name="arrow-left" />
      {{ 'ZELBO.cart.cta.back' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: block;

      @media (min-width: 768px) {
        display: none;
      }
    }
  `,
})
export class NavigationBackComponent {}
