import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PictureComponent } from '../picture/picture.component';

/**
 * A product, partner, family or place in the grid of `app-tiles`. Its one link (or button) names it and
 * covers the whole tile; the rest has its place by what it is, in any order:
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
  /** The picture at the left, for a row of tiles that a phone pushes sideways */
  readonly isLying = input(false);
  /** The picture is still to come. */
  readonly isWaiting = input(false);
  /** `none` for what is known by its words: families, places */
  readonly kind = input<'photo' | 'logo' | 'none'>('photo');
  readonly category = input<number | null>();
  /** The small line above the title */
  readonly partner = input<string | null>();
}
