import { computed, Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { GetCart } from '../cart/cart.actions';
import { CartType } from '../cart/cart.model';
import { CartService } from '../cart/cart.service';
import { selectCart } from '../cart/shop.selectors';
import { GetVensaCart } from '../cart/vensa-cart.actions';
import type { RouteData } from '../screens/route-data.model';

/** What all steps from the cart to its payment know. Each begins with the cart as it is by then. */
@Directive()
export abstract class CheckoutStep {
  protected readonly router = inject(Router);
  protected readonly store = inject(Store);
  protected readonly carts = inject(CartService);

  protected readonly cartType =
    (inject(ActivatedRoute).snapshot.data as RouteData).shop === CartType.Vensa
      ? CartType.Vensa
      : CartType.Quvo;

  /** The main shop's. Undefined when it cannot be had. */
  protected readonly cart = this.store.selectSignal(selectCart);

  private readonly kinds = computed(() => this.carts.checkDynamicPriceAndVensaProduct(this.cart()));
  /** Something in the cart has prices by the day: its tickets are in somebody's name. */
  protected readonly hasDynamicPrice = computed(() => this.kinds()[0]);
  /** Something in the cart comes from the ticket shop, which has terms of its own. */
  protected readonly hasVensaProduct = computed(() => this.kinds()[1]);

  /** Something has to be sent. */
  protected readonly hasAtLeastOnePhysicalProduct = computed(
    () => !!this.cart()?.products?.some(({ isEticket }) => !isEticket),
  );

  constructor() {
    this.refreshCart();
  }

  protected refreshCart(): void {
    this.store.dispatch(this.cartType === CartType.Vensa ? GetVensaCart() : GetCart());
  }

  /** Opens another step of the same shop. */
  protected goTo(step: string): void {
    void this.router.navigateByUrl(`/${this.cartType}-cart/${step}`);
  }
}
