import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';

/** How many categories have a drawing of their own before the first one comes back. */
const DRAWINGS = 5;

/**
 * The picture of a product, a partner or a place: `<app-picture [src]="product.picture" />`. Photos fill
 * their frame, a `logo` stands whole on a white plate. What is missing or does not load is drawn: a
 * flower in the colours of the `category`, by its id.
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
  /** Stays empty where the text beside the picture says what it shows. */
  readonly alt = input('');

  /** Null while the drawing stands in */
  readonly shown = linkedSignal(() => this.src() || null);

  protected readonly drawing = computed(() => Math.abs(this.category() ?? 0) % DRAWINGS);
  protected readonly petals = computed(() => {
    const count = this.drawing() + 4;
    return Array.from({ length: count }, (_, index) => (index * 360) / count);
  });
}
