import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PictureComponent } from '../picture/picture.component';

/**
 * One entry of `app-lines`, with picture, text, price, actions and an error:
 *
 *     <app-line [picture]="item.picture">
 *       <a [routerLink]="…">{{ item.name }}</a>
 *       <p>{{ item.partner }}</p>
 *       <app-price [cents]="item.total" />
 *       <button type="button" lineAction (click)="remove(item)">…</button>
 *       <p lineNote class="note note-error" role="alert">…</p>
 *     </app-line>
 */
@Component({
  selector: 'app-line',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PictureComponent],
  host: { role: 'listitem' },
  template: `
    @if (kind(); as shape) {
      @if (shape !== 'none') {
        <app-picture [src]="picture()" [kind]="shape" [category]="category()" />
      }
    }
    <div class="head">
      <div class="text"><ng-content /></div>
      <div class="price"><ng-content select="app-price" /></div>
    </div>
    <div class="actions">
      <ng-content select="app-quantity, app-product-quantity-selector, [lineAction]" />
    </div>
    <ng-content select="[lineNote]" />
  `,
  styleUrl: './line.component.scss',
})
export class LineComponent {
  readonly picture = input<string | null>();
  readonly kind = input<'photo' | 'logo' | 'none'>('photo');
  readonly category = input<number | null>();
}
