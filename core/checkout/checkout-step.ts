import { computed, Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { GetCart } from '../cart/cart.actions';
import { CartType } from '../cart/cart.model';
import { CartService } from '../cart/cart.service';
import { selectCart } from '../cart/shop.selectors';
import { GetVensaCart } from '../cart/vensa-cart.actions';
import type { RouteData } from '../screens/route-data.model';

/** Base of the checkout's steps. Each step fetches the cart again. */
@Directive()
export abstract class CheckoutStep {
  protected readonly router = inject(Router);
  protected readonly store = inject(Store);
  protected readonly carts = inject(CartService);

  protected readonly cartType =
    (inject(ActivatedRoute).snapshot.data as RouteData).shop === CartType.Vensa
      ? CartType.Vensa
      : CartType.Quvo;

  /** The main shop's cart; undefined if it could not be fetched. */
  protected readonly cart = this.store.selectSignal(selectCart);

  private readonly kinds = computed(() => this.carts.checkDynamicPriceAndVensaProduct(this.cart()));
  /** The cart has tickets with prices by the day, which need a name. */
  protected readonly hasDynamicPrice = computed(() => this.kinds()[0]);
  /** The cart has products of the ticket shop, which has its own terms. */
  protected readonly hasVensaProduct = computed(() => this.kinds()[1]);

  protected readonly hasAtLeastOnePhysicalProduct = computed(
    () => !!this.cart()?.products?.some(({ isEticket }) => !isEticket),
  );

  constructor() {
    this.refreshCart();
  }

  protected refreshCart(): void {
    this.store.dispatch(this.cartType === CartType.Vensa ? GetVensaCart() : GetCart());
  }

  protected goTo(step: string): void {
    void this.router.navigateByUrl(`/${this.cartType}-cart/${step}`);
  }
}
