/*
 * Turns a cart of either shop into lines, retailer groups and a delivery form, and emits the
 * delivery methods that the form selects. The inputs go through `listInput`, which ties cart and
 * methods to the shop, and the functions of `delivery-choice` do the work for that shop. `lines`
 * follows the cart, while the form and the groups are built once, in `ngOnChanges`, after both
 * cart and methods have arrived. From then on, a change that leaves the form valid leads to an
 * emission.
 */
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
type ListInput =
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
  /**
   * Kept in a field because the subscription starts in `ngOnChanges`, outside the injection
   * context that `takeUntilDestroyed` would otherwise need.
   */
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
    // The inputs may arrive one after the other, and a list without `deliveryMethods` gets neither
    // form nor groups.
    if (!this.deliveryMethods() || !this.cart()) return;
    if (!this.deliveryMethodsForm) this.initializeDeliveryMethodsForm();
    if (!this.groupedCartDetails && this.type()) this.setGroupedCardDetails();
  }

  protected getCartDetails(): (CartDetail | VensaCartLine)[] | undefined {
    const listInput = this.listInput();
    return listInput?.type === 'quvo' ? listInput.cart.cart_details : listInput?.cart.cart_detail;
  }

  /**
   * A main-shop line carries its product, or only a `product_id` that is looked up in the cart's
   * `products`. Undefined for tickets, and if no product matches.
   */
  protected getProductFromCartDetail(line: CartDetail | VensaCartLine): CartProduct | undefined {
    const listInput = this.listInput();
    if (listInput?.type !== 'quvo') return undefined;
    const { product, product_id } = line as CartDetail;
    return product ?? listInput.cart.products?.find(({ id }) => id === product_id);
  }

  protected setGroupedCardDetails(): void {
    const listInput = this.listInput();
    if (listInput?.type === 'quvo') {
      // Calls the imported function, not the input of the same name.
      this.groupedCartDetails = groupByRetailer(listInput.cart, listInput.methods);
    } else if (listInput) {
      this.groupedCartDetails = ticketGroup(listInput.cart, listInput.methods);
    }
  }

  protected initializeDeliveryMethodsForm(): void {
    const listInput = this.listInput();
    const form: DeliveryChoice = listInput ? deliveryChoice(listInput) : new FormRecord({});
    // Set before the first emission, which reads the form from this field.
    this.deliveryMethodsForm = form;
    const emitIfValid = () => {
      if (form.valid) this.emitSelectedDeliveryMethods();
    };
    // `valueChanges` does not report the initial value, so a choice that is complete from the
    // start, like the stored method of a ticket cart, is emitted here.
    emitIfValid();
    form.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(emitIfValid);
  }

  /**
   * Works from the inputs of the moment, not from those with which the form was built.
   */
  protected emitSelectedDeliveryMethods(): void {
    const [listInput, form] = [this.listInput(), this.deliveryMethodsForm];
    this.deliveryMethodsSelect.emit(listInput && form ? selectedMethods(listInput, form) : []);
  }

  /**
   * Null until there is a cart and a known type. The cast is not checked at run time: the parent
   * has to pass the cart and methods of the shop that `type` names. Missing methods become an
   * empty list, so that a list without delivery choice still gets its lines.
   */
  private listInput(): ListInput | null {
    const [type, cart, methods] = [this.type(), this.cart(), this.deliveryMethods() ?? []];
    const isShop = type === CartType.Quvo || type === CartType.Vensa;
    return cart && isShop ? ({ type, cart, methods } as ListInput) : null;
  }
}

const deliveryChoice = (listInput: ListInput): DeliveryChoice =>
  listInput.type === 'quvo'
    ? mainDeliveryChoice(listInput.cart, listInput.methods)
    : ticketDeliveryChoice(listInput.cart, listInput.methods);

/**
 * The ticket choice needs no cart, because the form's value is a position in `methods`.
 */
const selectedMethods = (listInput: ListInput, form: DeliveryChoice): SelectedDeliveryMethod[] =>
  listInput.type === 'quvo'
    ? selectedWays(listInput.cart, listInput.methods, form)
    : selectedTicketDelivery(listInput.methods, form);
