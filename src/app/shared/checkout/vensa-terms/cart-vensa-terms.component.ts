import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkDirective } from '@core/screens/links/link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';

/** Links to the ticket shop's own terms, which need no consent here. */
@Component({
  selector: 'app-cart-vensa-terms',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LinkDirective, TextDirective, TranslatePipe],
  template: `
    <p>
      <core-icon name="circle-info" />
      <em coreText="ZELBO.cart.vensa-terms.paragraph_1"></em>
    </p>
    <p><em coreText="ZELBO.cart.vensa-terms.paragraph_2"></em></p>
    <p>
      <a
        coreLink
        [newTab]="true"
        [href]="'ZELBO.cart.vensa-terms.link' | translate"
        coreText="ZELBO.cart.vensa-terms.link-terms"
      ></a>
    </p>
  `,
  styles: `
    :host {
      display: block;
      margin-top: var(--space-5);
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
      text-align: center;
    }

    p {
      margin-bottom: var(--space-2);
    }

    core-icon {
      margin-inline-end: var(--space-1);
    }
  `,
})
export class CartVensaTermsComponent {}
