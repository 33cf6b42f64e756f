import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { catchError, EMPTY, finalize, switchMap, type Observable } from 'rxjs';
import type { DeliveryWay, SelectedDeliveryWay } from '../cart/checkout.model';
import { AlertService } from '../screens/alerts/alert.service';
import { isSameAddress } from './address';
import { AddressChoice } from './address-choice';
import { CheckoutStep } from './checkout-step';
import { cheapestFees, DELIVERY_FEE_REFUSED, isFreeOfCharge } from './delivery-ways';
import { DeliveryService } from './delivery.service';

/** Delivery and billing address of the main cart. */
@Component({
  selector: 'core-cart-delivery',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartDeliveryComponent extends CheckoutStep {
  private readonly alerts = inject(AlertService);
  private readonly deliveries = inject(DeliveryService);

  protected readonly delivery = new AddressChoice('delivery');
  protected readonly billing = new AddressChoice('billing');
  protected readonly form = new FormGroup({
    deliveryAddress: this.delivery.control,
    billingAddress: this.billing.control,
  });
  /** An address is being added or deleted. */
  protected readonly isAddressChanging = computed(
    () => this.delivery.isChanging() || this.billing.isChanging(),
  );

  /** Delivery ways of each retailer; undefined until a retailer offers any */
  protected readonly deliveryMethods = signal<DeliveryWay[] | undefined>(undefined);
  protected readonly deliveryMethodsSelected = signal(false);
  private readonly needsDeliveryMethod = computed(() => {
    const methods = this.deliveryMethods();
    const isFree = methods !== undefined && isFreeOfCharge(methods);
    return this.offersDeliveryMethods() && this.hasAtLeastOnePhysicalProduct() && !isFree;
  });
  /** Changes with each chosen address. */
  private readonly destination = computed(() => {
    const cart = this.cart();
    return cart && [cart.id, cart.address?.id, cart.billingAddress?.id].join('/');
  });
  /** The API refused the old fee, and a new one was saved. */
  protected readonly hasNewDeliveryFee = signal(false);
  private readonly isRenewingFee = signal(false);

  protected readonly isNextStepAccessible = computed(() => {
    const cart = this.cart();
    const isSettled = ![
      this.delivery.isSaving(),
      this.billing.isSaving(),
      this.isAddressChanging(),
      this.isRenewingFee(),
    ].includes(true);
    const isSentSomehow = !this.needsDeliveryMethod() || this.deliveryMethodsSelected();
    return !!cart?.address && !!cart.billingAddress && isSettled && isSentSomehow;
  });

  constructor() {
    super();
    // Delivery ways depend on the addresses. The API expects the request even if the view shows none.
    toObservable(this.destination)
      .pipe(
        switchMap(() => this.fetchDeliveryMethods()),
        takeUntilDestroyed(),
      )
      .subscribe((methods) => {
        if (methods.some(({ delivery }) => delivery.content?.delivery_ways)) {
          this.deliveryMethods.set(methods);
        }
      });

    const arrival = this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation();
    const { isDeliveryFeeRefused }: Partial<typeof DELIVERY_FEE_REFUSED> =
      arrival?.extras.state ?? {};
    if (isDeliveryFeeRefused) this.renewDeliveryFee();
  }

  /** Whether the view lets the member choose a delivery way. */
  protected offersDeliveryMethods(): boolean {
    return true;
  }

  protected onDeliveryMethodsSelected(methods: SelectedDeliveryWay[]): void {
    const cart = this.cart();
    if (!cart || !methods.length) return;
    this.carts.saveCartDeliveryWays(cart.id, methods).subscribe({
      next: () => {
        this.deliveryMethodsSelected.set(true);
        this.refreshCart();
      },
      error: (failure: unknown) => this.alerts.show(failure),
    });
  }

  /** Selects the same address among the billing addresses, or copies it there. */
  protected copyDeliveryAddressToBillingAddress(): void {
    const address = this.delivery.marked() ?? this.cart()?.address;
    if (!address || this.isAddressChanging()) return;
    const same = this.billing.book.record()?.find((other) => isSameAddress(address, other));
    if (!same) {
      this.billing.add(address);
      return;
    }
    const { control } = this.billing;
    if (same.id !== undefined && same.id !== control.value) control.setValue(same.id);
  }

  protected onSubmitButtonClicked(): void {
    this.goTo('summary');
  }

  /** Fails silently: the cart keeps its delivery ways. */
  private fetchDeliveryMethods(): Observable<DeliveryWay[]> {
    const cart = this.cart();
    return cart ? this.deliveries.getDeliveryWays(cart).pipe(catchError(() => EMPTY)) : EMPTY;
  }

  /** Without a choice in the view, the cheapest way is saved. */
  private renewDeliveryFee(): void {
    const cart = this.cart();
    if (!cart || this.offersDeliveryMethods()) return;
    this.isRenewingFee.set(true);
    this.deliveries
      .getDeliveryWays(cart)
      .pipe(
        switchMap((methods) => this.deliveries.saveDeliveryWay(cart, cheapestFees(methods))),
        finalize(() => this.isRenewingFee.set(false)),
      )
      .subscribe({
        next: () => {
          this.hasNewDeliveryFee.set(true);
          this.refreshCart();
        },
        error: (failure: unknown) => this.alerts.show(failure),
      });
  }
}
