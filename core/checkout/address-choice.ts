import { computed, DestroyRef, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  map,
  of,
  skip,
  Subject,
  switchMap,
  take,
  tap,
  type Observable,
} from 'rxjs';
import { GetCart } from '../cart/cart.actions';
import type { Address, Cart } from '../cart/cart.model';
import { CartService } from '../cart/cart.service';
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
  private readonly carts = inject(CartService);
  private readonly deliveries = inject(DeliveryService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly store = inject(Store);
  private readonly cart = this.store.selectSignal(selectCart);

  readonly control = new FormControl<number | null>(null, Validators.required);
  readonly book: PageRecord<Address[]>;

  readonly markedId = signal<number | null>(null);
  readonly marked = computed(() => this.book.record()?.find(({ id }) => id === this.markedId()));
  /** Number of selections that the stored cart does not show yet */
  private readonly waiting = signal(0);
  readonly isSaving = computed(() => this.waiting() > 0);
  /**
   * An address is being added or deleted, until the new list is there: a second press would add another copy, or
   * delete what is gone.
   */
  readonly isChanging = signal(false);
  /** The member has left the form of a new address while it was being saved. The API selects it for the cart. */
  private readonly added$: Observable<unknown> | undefined;
  /** Emits when a request for the list has ended. */
  private readonly listed$ = new Subject<void>();

  constructor(readonly type: AddressType) {
    this.added$ = this.deliveries.pendingAddition(type);
    this.book = pageRecord({
      address$: of(type),
      load: () => this.deliveries.getAddresses(type).pipe(finalize(() => this.listed$.next())),
    });
    effect(() => {
      // Runs for each cart that arrives, even if its address has not changed.
      if (this.cart() && !this.isSaving()) untracked(() => this.showChosen());
    });
    this.control.valueChanges
      .pipe(
        filter((id) => id !== null),
        tap((id) => {
          this.waiting.update((count) => count + 1);
          this.markedId.set(id);
        }),
        takeUntilDestroyed(),
        // Requests are never cancelled. Of the selections that wait, only the newest is sent.
        concatMap((id) =>
          (id === this.control.value ? this.select(id) : EMPTY).pipe(
            finalize(() => this.waiting.update((count) => count - 1)),
          ),
        ),
      )
      .subscribe();
    if (this.added$) this.change(this.added$);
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
    if (cart) this.change(this.deliveries.addAddress({ ...address, cart_id: cart.id }, this.type));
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
        .addAddress({ ...address, address: street, cart_id: cart.id }, this.type)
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
        map(() => null),
        catchError((failure: unknown) => of(failure)),
        switchMap((failure) => {
          const listed$ = this.destroyRef.destroyed ? of(null) : this.listed$.pipe(take(1));
          this.book.reload();
          return forkJoin([this.fetchCart(), listed$]).pipe(map(() => failure));
        }),
        take(1),
        finalize(() => this.isChanging.set(false)),
      )
      .subscribe((failure) => {
        if (failure !== null) this.alerts.show(failure);
        else if (!this.destroyRef.destroyed) done?.();
      });
  }

  private select(id: number): Observable<unknown> {
    const cart = this.cart();
    if (!cart) return EMPTY;
    return (this.added$ ?? of(null)).pipe(
      switchMap(() => this.deliveries.selectAddress(cart.id, id, this.type)),
      // A newer selection reads the cart itself.
      switchMap(() => (this.waiting() > 1 ? EMPTY : this.fetchCart())),
      catchError((failure: unknown) => {
        this.alerts.show(failure);
        // The address may have been deleted elsewhere.
        this.book.reload();
        return this.fetchCart();
      }),
    );
  }

  /** Emits the stored cart once it is newer than this call: a request under way may still bring the old address. */
  private fetchCart(): Observable<Cart | null | undefined> {
    const { fetches } = this.carts;
    this.store.dispatch(GetCart());
    return this.store.select(selectCart).pipe(
      skip(1),
      filter((cart) => cart === undefined || this.carts.fetches > fetches),
      take(1),
    );
  }

  private showChosen(): void {
    const cart = this.cart();
    const chosen = this.type === 'delivery' ? cart?.address : cart?.billingAddress;
    this.mark(chosen?.id ?? null);
  }

  private mark(id: number | null): void {
    this.control.setValue(id, { emitEvent: false });
    // Removes the error of an empty choice. A silent change alone does not update the view.
    if (id !== null) this.control.markAsUntouched();
    this.markedId.set(id);
  }
}
