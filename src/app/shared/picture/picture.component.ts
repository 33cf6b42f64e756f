import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';

const DRAWINGS = 5;

/**
 * The picture of a product, a partner or a place: `<app-picture [src]="product.picture" />`. Photos are
 * cropped to their frame, a `logo` is not. A drawing in the colours of the `category` replaces a missing
 * picture.
 */
@Component({
  selector: 'app-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './picture.component.html',
  styleUrl: './picture.component.scss',
  host: { '[class.logo]': "kind() === 'logo'" },
})
export class PictureComponent {
  readonly src = input.required<string | null | undefined>();
  readonly kind = input<'photo' | 'logo'>('photo');
  readonly category = input<number | null>();
  /** Empty if the text beside the picture describes it */
  readonly alt = input('');

  /** Null if the drawing is shown */
  readonly shown = linkedSignal(() => this.src() || null);

  protected readonly drawing = computed(() => Math.abs(this.category() ?? 0) % DRAWINGS);
  protected readonly petals = computed(() => {
    const count = this.drawing() + 4;
    return Array.from({ length: count }, (_, index) => (index * 360) / count);
  });
}
