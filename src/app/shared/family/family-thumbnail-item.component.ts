/*
 * Draws one family as a tile with a link, at most one badge and a call to action, all from
 * inherited signals. Expiry wins over the open state: an expired family shows the expired badge
 * and no call to action, whatever `opened` says.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultFamilyThumbnailItemComponent } from '@core/shop/family-thumbnail-item.component';
import { BadgeComponent } from '../badge/badge.component';
import { TileCtaComponent } from '../tile/tile-cta.component';
import { TileComponent } from '../tile/tile.component';
import { OpenStatePipe } from './open-state.pipe';

/**
 * A name of 150 characters loses its last 20 without an ellipsis. An `opened` of undefined gives
 * no badge, but null passes the test and reads as closed. With `display: contents` the host has no
 * box, so the tile itself takes its place in the surrounding layout.
 */
@Component({
  selector: 'app-family-thumbnail-item',
  imports: [
    BadgeComponent,
    OpenStatePipe,
    PageLinkDirective,
    TileComponent,
    TileCtaComponent,
    TextDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let one = family();
    <app-tile [picture]="one.image" [category]="one.id" [isWaiting]="isLoading()">
      <a [routerLink]="routerLinkParameters()">{{ one.name.slice(0, 130) }}</a>
      @if (isExpired()) {
        <app-badge tone="error" coreText="ZELBO.product.list.expired" />
      } @else if (one.opened !== undefined) {
        <app-badge [tone]="one.opened ? 'success' : 'error'">{{
          one.opened | openState | translate
        }}</app-badge>
      }
      @if (!isExpired()) {
        <app-tile-cta text="ZELBO.place.place_item.cta" />
      }
    </app-tile>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class FamilyThumbnailItemComponent extends DefaultFamilyThumbnailItemComponent {}
