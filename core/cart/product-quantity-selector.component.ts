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

/** Debounce: typing "12" must not order 1 first. */
const TYPING_PAUSE = 600;

/** Selects a quantity. Reports each value, and each breach of a limit; the host decides what a breach blocks. */
@Component({
  selector: 'core-product-quantity-selector',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductQuantitySelectorComponent {
  private readonly store = inject(Store);
  private typing?: ReturnType<typeof setTimeout>;
  private lastQuantity: number | null = null;

  readonly cartDetail = input<CartDetail>();
  readonly product = input<({ id: number } & QuantityLimits) | null>();
  readonly article = input<{ article_id: string } | null>();
  /** Starts with the quantity in the cart instead of 1. */
  readonly useCartQuantity = input(false);
  /** The quantity to start with instead of 1, within the limits of the product */
  readonly wanted = input<number | null>();
  /** Disable the "less" and "more" buttons. */
  readonly min = input<boolean>();
  readonly max = input<boolean>();
  readonly disabled = input(false);

  /** Null if the field is empty */
  readonly quantityChange = output<number | null>();
  readonly quantityError = output<QuantitySelectorError>();

  protected readonly quantity = signal<number | null>(null);

  /** Options of the list on phones: 1 to 10, and the current quantity */
  protected readonly allowedQuantities = computed(() => {
    const quantity = this.quantity();
    const usual = Array.from({ length: 10 }, (_, index) => index + 1);
    return quantity === null || usual.includes(quantity)
      ? usual
      : [...usual, quantity].sort((one, other) => one - other);
  });

  private readonly shownItem = computed(() =>
    [this.product()?.id, this.cartDetail()?.value, this.article()?.article_id].join(),
  );

  constructor() {
    // Resets the quantity when the host shows another product or line.
    effect(() => {
      this.shownItem();
      untracked(() => this.setQuantity());
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.typing));
  }

  setQuantity(): void {
    clearTimeout(this.typing);
    const [product, article] = [this.product(), this.article()];
    if (!this.useCartQuantity()) {
      const wanted = this.wanted();
      const breach = wanted ? findBreach(wanted, product) : null;
      this.setAndEmit((breach ? breach.limit : wanted) || this.minimum());
    } else if (product) {
      const held = selectProductQuantity(product.id, this.cartDetail()?.value ?? 0);
      this.setAndEmit(this.store.selectSignal(held)());
    } else if (article) {
      this.setAndEmit(this.store.selectSignal(selectArticleQuantity(article.article_id))());
    }
  }

  /** Lets the host set the quantity, without an event. */
  show(quantity: number): void {
    clearTimeout(this.typing);
    this.lastQuantity = quantity;
    this.quantity.set(quantity);
  }

  protected onSubtractButtonClicked(): void {
    const fewer = (this.quantity() ?? 0) - 1;
    const breach = this.checkForQuantityErrors(fewer);
    if (!breach) this.setAndEmit(fewer);
    else if (breach === 'max') this.setAndEmit(this.getMax() ?? fewer);
  }

  protected onAddButtonClicked(): void {
    const more = (this.quantity() ?? 0) + 1;
    const breach = this.checkForQuantityErrors(more);
    if (!breach) this.setAndEmit(more);
    else if (breach === 'min') this.setAndEmit(this.minimum());
  }

  /** Keeps an invalid number, so that the member can correct it. */
  protected onInputValueChanged(quantity: number | null): void {
    this.setAndEmit(quantity);
    if (quantity !== null) this.checkForQuantityErrors(quantity, true);
  }

  protected onTyping(field: HTMLInputElement): void {
    clearTimeout(this.typing);
    this.typing = setTimeout(() => this.onTyped(field), TYPING_PAUSE);
  }

  /** Ignores anything but whole numbers. The host may have corrected the quantity, so the field is set again. */
  protected onTyped(field: HTMLInputElement | HTMLSelectElement): void {
    clearTimeout(this.typing);
    const text = field.value.trim();
    if (text === '' || /^-?\d+$/.test(text)) this.onInputValueChanged(text ? Number(text) : null);
    field.value = String(this.quantity() ?? '');
  }

  /** Fills an emptied field again: a cart line with its previous quantity, a product with its minimum. */
  protected onInputBlur(field: HTMLInputElement): void {
    if (this.quantity() !== null) return;
    this.setAndEmit((this.useCartQuantity() && this.lastQuantity) || this.minimum());
    // The binding does not update: it never saw the empty quantity.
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

  private minimum(): number {
    return this.product()?.min_qty || 1;
  }

  private setAndEmit(quantity: number | null): void {
    this.lastQuantity = quantity ?? this.lastQuantity;
    this.quantity.set(quantity);
    this.quantityChange.emit(quantity);
  }
}
