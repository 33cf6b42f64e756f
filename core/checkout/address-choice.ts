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
  Subject,
  switchMap,
  take,
  tap,
  type Observable,
} from 'rxjs';
import { GetCart } from '../cart/cart.actions';
import type { Address } from '../cart/cart.model';
import { selectCart } from '../cart/shop.selectors';
import { AlertService } from '../screens/alerts/alert.service';
import { pageRecord, type PageRecord } from '../screens/page-record';
import { DeliveryService, type AddressType } from './delivery.service';

/**
 * The member's delivery or billing addresses, and the one selected for the main cart. The control follows
 * the cart silently; a change of the control is the member's choice and is saved.
 */
export class AddressChoice {
  private readonly alerts = inject(AlertService);
  private readonly deliveries = inject(DeliveryService);
  private readonly store = inject(Store);
  private readonly cart = this.store.selectSignal(selectCart);

  readonly control = new FormControl<number | null>(null, Validators.required);
  readonly book: PageRecord<Address[]>;

  readonly markedId = signal<number | null>(null);
  readonly marked = computed(() => this.book.record()?.find(({ id }) => id === this.markedId()));
  /** The selected address is not saved in the cart yet. */
  readonly isSaving = signal(false);
  /**
   * An address is being added or deleted, until the new list is there: a second press would add another copy, or
   * delete what is gone.
   */
  readonly isChanging = signal(false);
  /** Emits when a request for the list has ended. */
  private readonly listed$ = new Subject<void>();
  /** Number of selections without an answer */
  private waiting = 0;

  constructor(readonly type: AddressType) {
    this.book = pageRecord({
      address$: of(type),
      load: () => this.deliveries.getAddresses(type).pipe(finalize(() => this.listed$.next())),
    });
    effect(() => {
      // Runs for each cart that arrives, even if its address has not changed.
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
        // Requests are never cancelled. Of the selections that wait, only the newest is sent.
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
    if (id === undefined || this.isChanging()) return;
    const chosenId = this.markedId();
    const deleted$ = this.deliveries.deleteAddress(id, this.type).pipe(tap(() => this.mark(null)));
    this.change(deleted$, () =>
      this.alerts.success('ZELBO.cart.delivery.address.deleted', {
        action: {
          text: 'ZELBO.alert.undo',
          // The member may have chosen another address since.
          run: () => this.restore(address, this.markedId() ?? chosenId),
        },
      }),
    );
  }

  /** Saves a copy of the address, which the API selects for the cart. */
  add(address: Address): void {
    const cart = this.cart();
    if (cart) this.change(this.deliveries.saveAddress({ ...address, cart_id: cart.id }, this.type));
  }

  /**
   * Saves the address again. The API selects it for the cart, so the member's choice is selected afterwards,
   * unless it was this address.
   */
  private restore(address: Address, chosenId: number | null): void {
    const cart = this.cart();
    if (!cart) return;
    // The API takes no second line.
    const street = [address.address, address.addressComplement].filter(Boolean).join(', ');
    this.change(
      this.deliveries
        .saveAddress({ ...address, address: street, cart_id: cart.id }, this.type)
        .pipe(
          switchMap(() =>
            chosenId === null || chosenId === address.id
              ? of(null)
              : this.deliveries.selectAddress(cart.id, chosenId, this.type),
          ),
        ),
    );
  }

  private change(request$: Observable<unknown>, done?: () => void): void {
    this.isChanging.set(true);
    request$
      .pipe(
        tap(() => {
          this.book.reload();
          this.store.dispatch(GetCart());
        }),
        switchMap(() => this.listed$),
        take(1),
        finalize(() => this.isChanging.set(false)),
      )
      .subscribe({ next: done, error: (failure: unknown) => this.alerts.show(failure) });
  }

  private select(id: number): Observable<unknown> {
    const cart = this.cart();
    if (!cart) return EMPTY;
    return this.deliveries.selectAddress(cart.id, id, this.type).pipe(
      tap(() => this.store.dispatch(GetCart())),
      catchError((failure: unknown) => {
        // Show the cart's address again.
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
