import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { toCents, toEuros } from '../programme/money';
import { formatDays } from '../texts/days';
import { EditCart } from './cart.actions';
import { CartType, type CartDetail, type CartProduct } from './cart.model';
import { CartPropertyAccessorService } from './cart-property-accessor.service';
import { injectLineEdit } from './line-edit';
import type { DefaultProductQuantitySelectorComponent } from './product-quantity-selector.component';
import { findBreach, type QuantitySelectorError } from './quantity';
import { EditVensaCart } from './vensa-cart.actions';
import type { VensaCartLine } from './vensa-cart.model';

/** One line of a cart of either shop. Changes go to the store as actions; the line shows the store's cart. */
@Component({
  selector: 'core-cart-detail-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartDetailItemComponent {
  protected readonly language = inject(TranslateService).currentLang;
  private readonly edit = injectLineEdit();

  readonly cartDetail = input<CartDetail | VensaCartLine>();
  /** The product of a main-shop line. A ticket-shop line is its own article. */
  readonly product = input<CartProduct | VensaCartLine>();
  readonly editable = input(true);
  readonly priceVisible = input(true);
  readonly discountVisible = input(true);
  readonly subTotalVisible = input(true);
  readonly type = input<`${CartType}`>();
  /** Hides the quantity selector. */
  readonly isHeader = input(false);

  /** A view marks its quantity selector with `#selector`. */
  private readonly selector = viewChild<DefaultProductQuantitySelectorComponent>('selector');

  protected readonly shownProduct = computed(() => this.getProduct() ?? this.getArticle());
  protected readonly picture = computed(() => this.getProduct()?.image ?? null);
  protected readonly isBeingRemoved = computed(() => this.edit.pendingQuantity() === 0);

  /** Why the latest change was refused: a text key and its parameters */
  protected readonly notice = linkedSignal(() => this.edit.refusal());

  /** The days of a dated offer, in the page's language */
  protected readonly days = computed(() => {
    const line = this.cartDetail() ?? {};
    const { start_date, end_date, start_at, end_at } = line as Partial<CartDetail & VensaCartLine>;
    return formatDays(this.language() ?? 'fr', start_date ?? start_at, end_date ?? end_at);
  });

  /** The line's price without the member discount */
  protected readonly fullPrice = computed(() => {
    const line = this.cartDetail();
    if (!line) return 0;
    const value = toCents(CartPropertyAccessorService.getCartDetailValue(line)) ?? 0;
    return toEuros(line.quantity * value);
  });

  /** The requested quantity, or the stored one */
  private readonly quantity = computed(
    () => this.edit.pendingQuantity() || (this.cartDetail()?.quantity ?? 0),
  );

  constructor() {
    // Needed after a refusal, or after a change in another tab.
    effect(() => this.selector()?.show(this.quantity()));
  }

  protected onProductQuantityChanged(quantity: number | null): void {
    // The member is still typing.
    if (quantity === null || quantity === this.quantity()) return;
    this.notice.set(null);
    if (!findBreach(quantity, this.getProduct())) this.setQuantity(quantity);
  }

  protected onProductQuantityError({ type, limit }: QuantitySelectorError): void {
    this.edit.refuse({
      key: `ZELBO.product.errors.${type}_quantity`,
      params: { limit: limit || 1 },
    });
    // The cart keeps its quantity, so the selector shows it again.
    this.selector()?.show(this.quantity());
  }

  protected onRemoveProductButtonClicked(): void {
    this.setQuantity(0);
  }

  protected getProduct(): CartProduct | undefined {
    return this.type() === CartType.Quvo ? (this.product() as CartProduct) : undefined;
  }

  protected getCartDetail(): CartDetail | undefined {
    return this.type() === CartType.Quvo ? (this.cartDetail() as CartDetail) : undefined;
  }

  protected getArticle(): VensaCartLine | undefined {
    if (this.type() !== CartType.Vensa) return undefined;
    return (this.product() ?? this.cartDetail()) as VensaCartLine | undefined;
  }

  private setQuantity(quantity: number): void {
    const [product, line, article] = [this.getProduct(), this.getCartDetail(), this.getArticle()];
    if (product && line) {
      this.edit.send(EditCart({ product, quantity, mode: 'set', value: line.value }));
    } else if (article) {
      this.edit.send(EditVensaCart({ article, quantity, mode: 'set' }));
    }
  }
}
