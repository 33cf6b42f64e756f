/*
 * Draws a product as a linked tile in one of two forms, chosen by the inherited mode(). In
 * 'card-swiper' mode the tile lies flat and ends in a chevron; in other modes it ends in a call to
 * action. Title, link and stock state come from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultProductThumbnailItemComponent } from '@core/shop/product-thumbnail-item.component';
import { BadgeComponent } from '../badge/badge.component';
import { PriceComponent } from '../price/price.component';
import { TileCtaComponent } from '../tile/tile-cta.component';
import { TileComponent } from '../tile/tile.component';
import { VariableAmountComponent } from './variable-amount.component';

/**
 * A price_vat of 0, null or undefined counts as no fixed price, so the variable amount notice
 * takes its place. Being sold out only adds a badge: link and price stay. The host has no box of
 * its own, so the tile takes part directly in the layout around it.
 */
@Component({
  selector: 'app-product-thumbnail-item',
  imports: [
    BadgeComponent,
    IconComponent,
    PriceComponent,
    PageLinkDirective,
    TextDirective,
    TileComponent,
    TileCtaComponent,
    VariableAmountComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let one = product();
    @let isLying = mode() === 'card-swiper';
    <app-tile [picture]="one.image" [category]="one.id" [isLying]="isLying">
      <a [routerLink]="routerLinkParameters()">{{ one.title }}</a>
      @if (isOutOfStock()) {
        <app-badge tone="error" coreText="ZELBO.product.item.eticket_sold_out" />
      }
      @if (one.price_vat) {
        <app-price [euros]="one.price_vat" />
      } @else {
        <app-variable-amount />
      }
      @if (isLying) {
        <core-icon name="chevron-right" />
      } @else {
        <app-tile-cta text="ZELBO.product.item.cta" />
      }
    </app-tile>
  `,
  styles: `
    :host {
      display: contents;
    }

    core-icon {
      margin-inline-start: auto;
      color: var(--color-brand);
    }
  `,
})
export class ProductThumbnailItemComponent extends DefaultProductThumbnailItemComponent {}
