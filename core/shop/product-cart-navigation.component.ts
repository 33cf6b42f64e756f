import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { GetCart } from '../cart/cart.actions';
import { CartType } from '../cart/cart.model';
import type { ShopState } from '../cart/shop.reducer';

export interface AddedToCart {
  title: string;
  quantity: number;
  /** Of the visit, as text */
  days?: string | null;
}

export interface CartNavigationData {
  cartType: CartType;
  shopState?: ShopState;
  /** Without it, the dialog does not name the products. */
  added?: readonly AddedToCart[];
}

/** Confirms an addition to the cart, with links to the cart and back to the shop. */
@Component({
  selector: 'core-product-cart-navigation',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductCartNavigationComponent {
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  protected readonly data = inject<CartNavigationData | null>(MAT_DIALOG_DATA);

  navigateToCart(): void {
    this.store.dispatch(GetCart());
    // The ticket shop's cart has no page of its own: the list of carts shows it.
    const isMainShop = this.data?.cartType !== CartType.Vensa;
    void this.router.navigateByUrl(isMainShop ? '/quvo-cart/detail' : '/cart/list');
    this.closeModal();
  }

  closeModal(): void {
    this.dialog.close();
  }
}
