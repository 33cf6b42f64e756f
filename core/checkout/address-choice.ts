import { computed, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  EMPTY,
  filter,
  finalize,
  of,
  switchMap,
  tap,
  type Observable,
} from 'rxjs';
import { GetCart } from '../cart/cart.actions';
import type { Address } from '../cart/cart.model';
import { selectCart } from '../cart/shop.selectors';
import { AlertService } from '../screens/alerts/alert.service';
import { pageRecord, type PageRecord } from '../screens/page-record';
import { DeliveryService, type AddressType } from './delivery.service';

/** Milliseconds in which a deleted address can be brought back */
const UNDO_TIME = 10_000;

/**
 * The member's addresses of one kind, and the one among them that the main cart has. The cart's own comes
 * into the control without a word; a change of the control is the member's pick, and goes to the API.
 */
export class AddressChoice {
  private readonly alerts = inject(AlertService);
  private readonly deliveries = inject(DeliveryService);
  private readonly store = inject(Store);
  private readonly cart = this.store.selectSignal(selectCart);

  readonly control = new FormControl<number | null>(null, Validators.required);
  readonly book: PageRecord<Address[]>;

  /** The same as the control's value */
  readonly markedId = signal<number | null>(null);
  readonly marked = computed(() => this.book.record()?.find(({ id }) => id === this.markedId()));
  /** The member has picked what the cart does not have yet. */
  readonly isSaving = signal(false);
  readonly isDeleting = signal(false);
  /** Picks that have no answer yet */
  private waiting = 0;

  constructor(readonly type: AddressType) {
    this.book = pageRecord({
      address$: of(type),
      load: () => this.deliveries.getAddresses(type),
    });
    effect(() => {
      // Every cart that arrives counts, also one that has the same address as before.
      if (this.cart() && !this.waiting) untracked(() => this.showChosen());
    });
    this.control.valueChanges
      .pipe(
        filter((id) => id !== null),
        tap((id) => {
          this.waiting++;
          this.isSaving.set(true);
          this.markedId.set(id);
        }),
        takeUntilDestroyed(),
        // What has left is not taken back. Of those that wait behind it, the last one counts.
        concatMap((id) =>
          (id === this.control.value ? this.select(id) : EMPTY).pipe(
            finalize(() => this.waiting--),
          ),
        ),
      )
      .subscribe();
  }

  delete(address: Address): void {
    const { id } = address;
    if (id === undefined || this.isDeleting()) return;
    const chosenId = this.markedId();
    this.isDeleting.set(true);
    this.deliveries
      .deleteAddress(id, this.type)
      .pipe(finalize(() => this.isDeleting.set(false)))
      .subscribe({
        next: () => {
          this.mark(null);
          this.refresh();
          this.alerts.success('ZELBO.cart.delivery.address.deleted', {
            duration: UNDO_TIME,
            action: {
              text: 'ZELBO.alert.undo',
              run: () => this.restore(address, chosenId === id ? null : chosenId),
            },
          });
        },
        error: (failure: unknown) => this.alerts.show(failure),
      });
  }

  /** Saves the address again. The API then chooses it for the cart, which may have had another. */
  private restore(address: Address, chosenId: number | null): void {
    const cart = this.cart();
    if (!cart) return;
    // Only the first line can be sent.
    const street = [address.address, address.addressComplement].filter(Boolean).join(', ');
    this.deliveries
      .saveAddress({ ...address, address: street, cart_id: cart.id }, this.type)
      .pipe(
        switchMap(() =>
          chosenId === null
            ? of(null)
            : this.deliveries.selectAddress(cart.id, chosenId, this.type),
        ),
      )
      .subscribe({
        next: () => this.refresh(),
        error: (failure: unknown) => this.alerts.show(failure),
      });
  }

  private refresh(): void {
    this.book.reload();
    this.store.dispatch(GetCart());
  }

  private select(id: number): Observable<unknown> {
    const cart = this.cart();
    if (!cart) return EMPTY;
    return this.deliveries.selectAddress(cart.id, id, this.type).pipe(
      tap(() => this.store.dispatch(GetCart())),
      catchError((failure: unknown) => {
        // Nothing stays marked to which the cart does not go.
        if (this.waiting === 1) this.showChosen();
        this.alerts.show(failure);
        return EMPTY;
      }),
    );
  }

  private showChosen(): void {
    const cart = this.cart();
    const chosen = this.type === 'delivery' ? cart?.address : cart?.billingAddress;
    this.mark(chosen?.id ?? null);
    this.isSaving.set(false);
  }

  private mark(id: number | null): void {
    this.control.setValue(id, { emitEvent: false });
    this.markedId.set(id);
  }
}
