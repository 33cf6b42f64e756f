import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultMaxWishComponent } from '@core/account/max-wish.component';
import { TextDirective } from '@core/editors/text.directive';

@Component({
  selector: 'app-max-wish',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageLinkDirective, TextDirective],
  template: `
    <h2 coreText="ZELBO.wish.maxWish.title"></h2>
    <p><strong coreText="ZELBO.wish.maxWish.content1"></strong></p>
    <p coreText="ZELBO.wish.maxWish.content2"></p>
    <p coreText="ZELBO.wish.maxWish.content3"></p>
    @if (!isAlreadyOnWishList) {
      <a class="btn btn-outline" routerLink="/account/wish-list">
        <span coreText="ZELBO.wish.maxWish.cta"></span>
      </a>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin-bottom: var(--space-2);
    }

    .btn {
      margin-top: var(--space-3);
    }
  `,
})
export class MaxWishComponent extends DefaultMaxWishComponent {}
