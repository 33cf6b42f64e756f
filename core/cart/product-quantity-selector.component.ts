import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { Store } from '@ngrx/store';
import type { CartDetail, QuantityLimits } from './cart.model';
import { findBreach, maxQuantity, type QuantitySelectorError } from './quantity';
import { selectArticleQuantity, selectProductQuantity } from './shop.selectors';

/** On the way to 12 lies 1, which nobody wants. */
const TYPING_PAUSE = 600;

/**
 * How many of a product or an article. It tells its host of every number, and of each that breaks a
 * limit; what follows from that is the host's business.
 */
@Component({
  selector: 'core-product-quantity-selector',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductQuantitySelectorComponent {
  private readonly store = inject(Store);
  private typing?: ReturnType<typeof setTimeout>;
  private lastQuantity: number | null = null;

  /** The cart's line whose quantity is shown */
  readonly cartDetail = input<CartDetail>();
  readonly product = input<({ id: number } & QuantityLimits) | null>();
  readonly article = input<{ article_id: string } | null>();
  /** Starts from what the cart holds, in place of 1. */
  readonly useCartQuantity = input(false);
  /** Closes the button for one less, or for one more. */
  readonly min = input<boolean>();
  readonly max = input<boolean>();
  readonly disabled = input(false);

  /** Null while the field is empty */
  readonly quantityChange = output<number | null>();
  readonly quantityError = output<QuantitySelectorError>();

  protected readonly quantity = signal<number | null>(null);

  /** For the list on phones: 1 to 10, and whatever else is chosen already. */
  protected readonly allowedQuantities = computed(() => {
    const quantity = this.quantity();
    const usual = Array.from({ length: 10 }, (_, index) => index + 1);
    return quantity === null || usual.includes(quantity)
      ? usual
      : [...usual, quantity].sort((one, other) => one - other);
  });

  private readonly counted = computed(() =>
    [this.product()?.id, this.cartDetail()?.value, this.article()?.article_id].join(),
  );

  constructor() {
    // For something else, the count starts again.
    effect(() => {
      this.counted();
      untracked(() => this.setQuantity());
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.typing));
  }

  /** Back to the start: to 1, or to what the cart holds. */
  setQuantity(): void {
    clearTimeout(this.typing);
    const [product, article] = [this.product(), this.article()];
    if (!this.useCartQuantity()) {
      this.choose(1);
    } else if (product) {
      const held = selectProductQuantity(product.id, this.cartDetail()?.value ?? 0);
      this.choose(this.store.selectSignal(held)());
    } else if (article) {
      this.choose(this.store.selectSignal(selectArticleQuantity(article.article_id))());
    }
  }

  /** For a host that knows better: it is not told again. */
  show(quantity: number): void {
    clearTimeout(this.typing);
    this.lastQuantity = quantity;
    this.quantity.set(quantity);
  }

  protected onSubtractButtonClicked(): void {
    const fewer = (this.quantity() ?? 0) - 1;
    const breach = this.checkForQuantityErrors(fewer);
    if (!breach) this.choose(fewer);
    else if (breach === 'max') this.choose(this.getMax() ?? fewer);
  }

  protected onAddButtonClicked(): void {
    const more = (this.quantity() ?? 0) + 1;
    const breach = this.checkForQuantityErrors(more);
    if (!breach) this.choose(more);
    else if (breach === 'min') this.choose(this.least());
  }

  /** A number picked from the list, or typed: it stays, whatever is wrong with it. */
  protected onInputValueChanged(quantity: number | null): void {
    this.choose(quantity);
    if (quantity !== null) this.checkForQuantityErrors(quantity, true);
  }

  protected onTyping(field: HTMLInputElement): void {
    clearTimeout(this.typing);
    this.typing = setTimeout(() => this.onTyped(field), TYPING_PAUSE);
  }

  /** What is no whole number is forgotten. The field shows what counts, whatever the host made of it. */
  protected onTyped(field: HTMLInputElement | HTMLSelectElement): void {
    clearTimeout(this.typing);
    const text = field.value.trim();
    if (text === '' || /^-?\d+$/.test(text)) this.onInputValueChanged(text ? Number(text) : null);
    field.value = String(this.quantity() ?? '');
  }

  /** An emptied field is filled again. A line of the cart keeps its quantity. */
  protected onInputBlur(field: HTMLInputElement): void {
    if (this.quantity() !== null) return;
    this.choose((this.useCartQuantity() && this.lastQuantity) || this.least());
    // The view has not seen the empty quantity, so it would leave the field as it is.
    field.value = String(this.quantity());
  }

  protected checkForQuantityErrors(
    quantity: number,
    isDirectChange = false,
  ): 'min' | 'max' | undefined {
    const breach = findBreach(quantity, this.product());
    if (breach) this.quantityError.emit({ ...breach, isOverLimit: isDirectChange });
    return breach?.type;
  }

  protected getMax(): number | undefined {
    return maxQuantity(this.product());
  }

  private least(): number {
    return this.product()?.min_qty || 1;
  }

  private choose(quantity: number | null): void {
    this.lastQuantity = quantity ?? this.lastQuantity;
    this.quantity.set(quantity);
    this.quantityChange.emit(quantity);
  }
}
