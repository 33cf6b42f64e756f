import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  type OnChanges,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormRecord } from '@angular/forms';
import { CartType, type Cart, type CartDetail, type CartProduct } from './cart.model';
import type {
  CartDetailRetailerGroup,
  DeliveryWay,
  SelectedDeliveryMethod,
} from './checkout.model';
import {
  groupByRetailer,
  mainDeliveryChoice,
  selectedTicketDelivery,
  selectedWays,
  ticketDeliveryChoice,
  ticketGroup,
  type DeliveryChoice,
} from './delivery-choice';
import type { VensaCartContent, VensaCartLine, VensaDeliveryMethod } from './vensa-cart.model';

/** The inputs, typed by shop */
type Given =
  | { type: 'quvo'; cart: Cart; methods: DeliveryWay[] }
  | { type: 'vensa'; cart: VensaCartContent; methods: VensaDeliveryMethod[] };

/**
 * The lines of one cart. With `deliveryMethods`, it also groups the lines by retailer and lets the member
 * choose a delivery method for each group.
 */
@Component({
  selector: 'core-cart-detail-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartDetailListComponent implements OnChanges {
  private readonly destroyRef = inject(DestroyRef);

  readonly cart = input<Cart | VensaCartContent | null>();
  readonly editable = input(true);
  readonly pricesVisible = input(true);
  readonly discountsVisible = input(true);
  readonly subTotalsVisible = input(true);
  readonly type = input<`${CartType}`>();
  readonly groupByRetailer = input(false);
  readonly deliveryMethods = input<DeliveryWay[] | VensaDeliveryMethod[]>();
  readonly withHeader = input(true);

  /** Emits each complete choice. */
  readonly deliveryMethodsSelect = output<SelectedDeliveryMethod[]>();

  // Created once, so that a refreshed cart does not reset the member's choice.
  protected groupedCartDetails?: CartDetailRetailerGroup[];
  protected deliveryMethodsForm?: DeliveryChoice;

  protected readonly lines = computed(() => this.getCartDetails() ?? []);

  /** Identifies a line across refreshes of the cart. */
  protected keyOf(line: CartDetail | VensaCartLine): number | string {
    return 'article_id' in line ? line.article_id : line.id;
  }

  ngOnChanges(): void {
    if (!this.deliveryMethods() || !this.cart()) return;
    if (!this.deliveryMethodsForm) this.initializeDeliveryMethodsForm();
    if (!this.groupedCartDetails && this.type()) this.setGroupedCardDetails();
  }

  protected getCartDetails(): (CartDetail | VensaCartLine)[] | undefined {
    const given = this.given();
    return given?.type === 'quvo' ? given.cart.cart_details : given?.cart.cart_detail;
  }

  protected getProductFromCartDetail(line: CartDetail | VensaCartLine): CartProduct | undefined {
    const given = this.given();
    if (given?.type !== 'quvo') return undefined;
    const { product, product_id } = line as CartDetail;
    return given.cart.products?.find(({ id }) => id === (product?.id ?? product_id));
  }

  protected setGroupedCardDetails(): void {
    const given = this.given();
    if (given?.type === 'quvo') {
      this.groupedCartDetails = groupByRetailer(given.cart, given.methods);
    } else if (given) {
      this.groupedCartDetails = ticketGroup(given.cart, given.methods);
    }
  }

  protected initializeDeliveryMethodsForm(): void {
    const given = this.given();
    const form: DeliveryChoice = given ? deliveryChoice(given) : new FormRecord({});
    this.deliveryMethodsForm = form;
    const tell = () => {
      if (form.valid) this.emitSelectedDeliveryMethods();
    };
    tell();
    form.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(tell);
  }

  protected emitSelectedDeliveryMethods(): void {
    const [given, form] = [this.given(), this.deliveryMethodsForm];
    this.deliveryMethodsSelect.emit(given && form ? selectedMethods(given, form) : []);
  }

  private given(): Given | null {
    const [type, cart, methods] = [this.type(), this.cart(), this.deliveryMethods() ?? []];
    const isShop = type === CartType.Quvo || type === CartType.Vensa;
    return cart && isShop ? ({ type, cart, methods } as Given) : null;
  }
}

const deliveryChoice = (given: Given): DeliveryChoice =>
  given.type === 'quvo'
    ? mainDeliveryChoice(given.cart, given.methods)
    : ticketDeliveryChoice(given.cart, given.methods);

const selectedMethods = (given: Given, form: DeliveryChoice): SelectedDeliveryMethod[] =>
  given.type === 'quvo'
    ? selectedWays(given.cart, given.methods, form)
    : selectedTicketDelivery(given.methods, form);
