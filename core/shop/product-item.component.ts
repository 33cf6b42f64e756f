import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { QuantitySelectorError } from '../cart/quantity';
import { toCents, toEuros } from '../programme/money';
import { dayText } from '../texts/day-text';
import { daysOfPrice, type VensaArticle, type VensaArticlePrice } from './vensa-article.model';

/** An article of a place, at one of its prices. The host adds it to the cart. */
@Component({
  selector: 'core-product-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductItemComponent {
  readonly article = input.required<VensaArticle>();
  readonly articlePrice = input.required<VensaArticlePrice>();
  /** Shared by all prices of the article */
  readonly quantity = input<number | null>();
  /** Being added to the cart */
  readonly isLoading = input(false);

  /** Null if the field is empty */
  readonly quantityChange = output<number | null>();
  readonly quantityError = output<QuantitySelectorError>();
  readonly addToCartButtonClicked = output();

  /** A view marks its quantity selector with `#selector`. */
  private readonly selector = viewChild<{ show(quantity: number): void }>('selector');

  protected readonly error = signal<QuantitySelectorError | null>(null);
  protected readonly areConditionsFolded = signal(true);

  /** Public price, discount and member price, in euros. The API may leave out the first and the last. */
  protected readonly prices = computed(() => {
    const { offer, article_retail_price } = this.article();
    const full: number | null | undefined = offer?.prix_public ?? article_retail_price;
    const toPay: number | null | undefined = offer?.prix_ttc ?? this.articlePrice().price_ttc;
    // The article's own discount applies to only one of its prices.
    const difference = (toCents(full) ?? 0) - (toCents(toPay) ?? 0);
    const saving = offer?.remise ?? toEuros(Math.max(difference, 0));
    return { full: full ?? null, saving, toPay: toPay ?? null };
  });

  protected readonly validity = computed(() => {
    const { startDate, endDate } = daysOfPrice(this.article(), this.articlePrice());
    return startDate && endDate ? { startAt: dayText(startDate), endAt: dayText(endDate) } : null;
  });

  protected readonly conditions = computed(() => {
    const { article_eb_type, article_desc } = this.article();
    return article_eb_type === 'SKIPASS' ? '' : article_desc;
  });

  constructor() {
    effect(() => {
      const quantity = this.quantity();
      if (typeof quantity === 'number') this.selector()?.show(quantity);
    });
  }

  protected onQuantityChanged(quantity: number | null): void {
    this.error.set(null);
    this.quantityChange.emit(quantity);
  }

  protected onQuantityError(error: QuantitySelectorError): void {
    this.error.set(error);
    this.quantityError.emit(error);
  }

  protected onAddToCartButtonClicked(): void {
    this.addToCartButtonClicked.emit();
  }
}
