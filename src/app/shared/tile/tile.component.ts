import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PictureComponent } from '../picture/picture.component';

/**
 * A tile in the grid of `app-tiles`. Its link or button covers the whole tile. Content may have any order:
 *
 *     <app-tile [picture]="product.picture" [category]="product.category" [partner]="partner.name">
 *       <a [routerLink]="…">{{ product.name }}</a>
 *       <app-badge tone="saving">−20 %</app-badge>
 *       <app-heart [name]="product.name" [isOn]="…" (pressed)="…" />
 *       <app-price [euros]="product.price" />
 *     </app-tile>
 */
@Component({
  selector: 'app-tile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PictureComponent],
  host: { role: 'listitem', '[class.lying]': 'isLying()' },
  templateUrl: './tile.component.html',
  styleUrl: './tile.component.scss',
})
export class TileComponent {
  readonly picture = input<string | null>();
  /** Picture on the left, for rows that can be swiped */
  readonly isLying = input(false);
  /** Shows a placeholder for the picture. */
  readonly isWaiting = input(false);
  /** `none` for families and places without a picture */
  readonly kind = input<'photo' | 'logo' | 'none'>('photo');
  readonly category = input<number | null>();
  /** Small text above the title */
  readonly partner = input<string | null>();
}
