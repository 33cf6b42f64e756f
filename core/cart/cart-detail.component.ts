import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { map } from 'rxjs';
import { AlertService } from '../screens/alerts/alert.service';
import { ScrollService } from '../screens/scroll.service';
import type { RouteData } from '../screens/route-data.model';
import { GetCart, GetCartFailure } from './cart.actions';
import { CartType } from './cart.model';
import { CartEditService } from './cart-edit.service';
import { CartPropertyAccessorService } from './cart-property-accessor.service';
import { CartService } from './cart.service';
import { selectCart } from './shop.selectors';

/** The first step of the main shop's checkout: the editable cart */
@Component({
  selector: 'core-cart-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartDetailComponent {
  private readonly cartEdits = inject(CartEditService);
  private readonly cartService = inject(CartService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly scroll = inject(ScrollService);
  private readonly store = inject(Store);

  protected readonly cartType = toSignal(
    inject(ActivatedRoute).data.pipe(map(({ shop }: RouteData) => shop as CartType)),
    { initialValue: CartType.Quvo },
  );
  protected readonly cart = this.store.selectSignal(selectCart);

  private readonly kinds = computed(() =>
    this.cartService.checkDynamicPriceAndVensaProduct(this.cart()),
  );
  /** Products with prices by day need the names of the ticket holders. */
  protected readonly hasDynamicPrice = computed(() => this.kinds()[0]);
  /** Products of the ticket shop have their own terms of sale. */
  protected readonly hasVensaProduct = computed(() => this.kinds()[1]);

  protected readonly isNextStepAccessible = computed(() => {
    const cart = this.cart();
    return (
      !!cart && (CartPropertyAccessorService.getCartTotalQuantity(cart, this.cartType()) ?? 0) > 0
    );
  });

  /** The next step waits for running changes. */
  protected readonly isWaiting = signal(false);

  constructor() {
    const alerts = inject(AlertService);
    inject(Actions)
      .pipe(ofType(GetCartFailure), takeUntilDestroyed())
      .subscribe(() => alerts.error('ZELBO.cart.error.unavailable'));
    // The cart is empty or could not be read. The other shop's cart may still hold something.
    effect(() => {
      if (!this.cart()?.products?.length) void this.router.navigateByUrl('/cart/list');
    });
    this.store.dispatch(GetCart());
  }

  /** Waits for running changes of lines. If one was refused, the page stays and shows why. */
  protected goToNextStep(): void {
    if (this.isWaiting()) return;
    this.isWaiting.set(true);
    const navigation = this.router.currentNavigation()?.id;
    this.cartEdits
      .areLinesDone()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((areDone) => {
        this.isWaiting.set(false);
        if (!areDone) {
          this.showRefusal();
          return;
        }
        // Meanwhile, the cart may have become empty, or the member may have chosen another page.
        const hasLeft = this.router.currentNavigation()?.id !== navigation;
        if (hasLeft || !this.isNextStepAccessible()) return;
        const step = this.hasDynamicPrice() ? 'personalization' : 'delivery';
        void this.router.navigateByUrl(`/quvo-cart/${step}`);
      });
  }

  /** The line may be off-screen. */
  private showRefusal(): void {
    const show = () => {
      const refusal = this.element.querySelector('[role=alert]');
      if (refusal) this.scroll.scrollIntoView(refusal, { behavior: 'smooth', block: 'center' });
    };
    afterNextRender(show, { injector: this.injector });
  }
}
