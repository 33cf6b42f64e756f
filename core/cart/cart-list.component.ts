/*
 * Exposes the carts of both shops as signals read from the store. On creation the component
 * requests the main cart, and also the ticket cart if that shop is enabled and its cart is neither
 * stored nor on its way. The refresh methods return nothing: results arrive through the store,
 * failures through the action stream. As soon as the ticket cart holds something, a link to that
 * shop's cart page is fetched.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map } from 'rxjs';
import { ModulesService } from '../programme/modules.service';
import { AutologService } from '../session/links/autolog.service';
import { GetCart, GetCartFailure } from './cart.actions';
import { CartType } from './cart.model';
import {
  selectCart,
  selectMainQuantity,
  selectTicketQuantity,
  selectVensaCart,
} from './shop.selectors';
import { GetVensaCart, GetVensaCartFailure } from './vensa-cart.actions';
import { VensaCartService } from './vensa-cart.service';

/** The carts of both shops, each with a link to its checkout */
@Component({
  selector: 'core-cart-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartListComponent {
  private readonly actions$ = inject(Actions);
  /**
   * Needed by `fetchTicketLink`, which runs outside an injection context, where
   * `takeUntilDestroyed` cannot find it by itself.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly links = inject(AutologService);
  private readonly store = inject(Store);

  private readonly mainQuantity = this.store.selectSignal(selectMainQuantity);
  private readonly ticketQuantity = this.store.selectSignal(selectTicketQuantity);

  protected readonly cartTypes = CartType;

  protected readonly cart = this.store.selectSignal(selectCart);
  protected readonly hasProducts = computed(() => !!this.mainQuantity());
  /**
   * Follows the latest of the two actions, so a new request clears an earlier failure at once. As
   * a field, it subscribes before the constructor dispatches the first request.
   */
  protected readonly hasFailed = toSignal(
    this.actions$.pipe(
      ofType(GetCart, GetCartFailure),
      map(({ type }) => type === GetCartFailure.type),
    ),
    { initialValue: false },
  );

  protected readonly vensaCart = this.store.selectSignal(selectVensaCart);
  protected readonly hasTickets = computed(() => !!this.ticketQuantity());
  protected readonly haveTicketsFailed = toSignal(
    this.actions$.pipe(
      ofType(GetVensaCart, GetVensaCartFailure),
      map(({ type }) => type === GetVensaCartFailure.type),
    ),
    { initialValue: false },
  );
  /** The ticket shop's cart page, with automatic sign-in. Undefined while loading, null if unavailable. */
  protected readonly ticketsVensaCartLink = signal<string | null | undefined>(undefined);

  constructor() {
    this.refresh();
    const tickets = inject(VensaCartService);
    inject(ModulesService)
      .checkModulesEnabled(['shop_vensa'])
      .pipe(
        // Missing after a failed fetch at sign-in
        filter((isEnabled) => isEnabled && !this.vensaCart() && !tickets.isCartBeingFetched),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.refreshTickets());
    // Depends on whether there are tickets, not on how many: going from 0 to 1 fetches a link,
    // going from 2 to 3 does not. `untracked` keeps signals read during the fetch from becoming
    // triggers too.
    effect(() => {
      if (this.hasTickets()) untracked(() => this.fetchTicketLink());
    });
  }

  protected refresh(): void {
    this.store.dispatch(GetCart());
  }

  protected refreshTickets(): void {
    this.store.dispatch(GetVensaCart());
  }

  protected fetchTicketLink(): void {
    // Back to loading, so that an earlier link or failure does not stay visible during the new
    // request.
    this.ticketsVensaCartLink.set(undefined);
    this.links
      .getTicketLink()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((answer) => this.ticketsVensaCartLink.set(answer?.links?.vensaCart ?? null));
  }
}
