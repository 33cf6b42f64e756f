/*
 * Reads and changes the member's address books, and lists and saves the delivery ways of a cart.
 * Most calls are a single request, but `addAddress` gives `Additions` both the request that saves
 * and a search for the saved address in the book. Its shared result stays in `pending` until it
 * ends, and as the service outlives the pages, the next page can wait for it through
 * `pendingAddition`.
 */
import type { HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  EMPTY,
  finalize,
  of,
  shareReplay,
  switchMap,
  take,
  type Observable,
} from 'rxjs';
import { asAccepted, asContent, asList } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { form } from '../api/form-fields';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi, sendOnce } from '../api/programme-api';
import { asAddress } from '../cart/cart-readers';
import type { Address, Cart } from '../cart/cart.model';
import { CartService } from '../cart/cart.service';
import type { DeliveryWay } from '../cart/checkout.model';
import { SettingsService } from '../programme/settings.service';
import { Additions } from './additions';
import { isStoredAs } from './address';
import { asFormAnswer, refuseFaults } from './refused-fields';

export type AddressType = 'delivery' | 'billing';

const asBook = asContent((content) =>
  asList(asAddress)((content as { addresses?: unknown } | null | undefined)?.addresses),
);

/** Address books and delivery ways of the main shop. */
@Injectable({ providedIn: 'root' })
export class DeliveryService {
  private readonly api = inject(ProgrammeApi);
  private readonly carts = inject(CartService);
  private readonly settings = inject(SettingsService);

  private readonly additions = new Additions();
  /**
   * Holds at most one addition for each type of address.
   */
  private readonly pending = new Map<AddressType, Observable<unknown>>();

  getAddresses(type: AddressType): Observable<Address[]> {
    return this.withKey((apikey) =>
      this.api.get(`/:apiKey/shop/${type}_addresses`, asBook, { headers: { apikey } }),
    );
  }

  selectAddress(cartId: number, addressId: number, type: AddressType): Observable<unknown> {
    const [cart, address] = [cartId, addressId].map(pathSegment);
    return this.api.get(
      `/:apiKey/shop/cart/${cart}/${type}_addresses/${address}/select`,
      asAccepted,
    );
  }

  /** Saves a new address and selects it for the cart `cart_id`. */
  addAddress(address: Address, type: AddressType): Observable<unknown> {
    // The book is requested only when this is subscribed to, so it shows the addresses of that
    // moment.
    const found$ = this.getAddresses(type).pipe(
      switchMap((book) => {
        const id = book.find((stored) => isStoredAs(address, stored))?.id;
        // Completes without a value if the book lacks the address or there is no cart to select it
        // for.
        return id === undefined || address.cart_id === undefined
          ? EMPTY
          : this.selectAddress(address.cart_id, id, type);
      }),
    );
    // `shareReplay(1)` keeps the request running when its subscribers leave, and gives late ones
    // the result without sending again. `finalize` must stay before it: behind it, leaving the
    // page would remove the entry while the request still runs.
    const addition$ = this.additions.add<unknown>(this.saveAddress(address, type), found$).pipe(
      finalize(() => this.pending.delete(type)),
      shareReplay(1),
    );
    // Set before a caller can subscribe, so that an addition that ends at once still finds its
    // entry to delete.
    this.pending.set(type, addition$);
    return addition$;
  }

  /** Emits when an address that the member is adding, maybe on a page that is left, is saved or refused. */
  pendingAddition(type: AddressType): Observable<unknown> | undefined {
    // A refusal becomes null, so whoever waits here carries on either way; the error itself goes
    // to the subscriber of `addAddress`.
    return this.pending.get(type)?.pipe(catchError(() => of(null)));
  }

  /** The API also selects the address for the cart `cart_id`. */
  saveAddress(address: Address, type: AddressType): Observable<ApiAnswer | null> {
    const fields = addressForm({ ...address, country: address.country ?? '' });
    return this.api
      .post(`/:apiKey/shop/${type}_addresses`, fields, asFormAnswer, { context: sendOnce() })
      .pipe(refuseFaults());
  }

  /**
   * The id goes into the URL only; `addressForm` does not send it.
   */
  editAddress(address: Address & { id: number }, type: AddressType): Observable<ApiAnswer | null> {
    // With `:apiKey` in the path, the request chain would also add the key to the fields.
    return this.withKey((key) =>
      this.api.put(
        `/${pathSegment(key)}/shop/${type}_addresses/${pathSegment(address.id)}`,
        addressForm(address),
        asFormAnswer,
      ),
    ).pipe(refuseFaults());
  }

  deleteAddress(addressId: number, type: AddressType): Observable<unknown> {
    return this.api.delete(`/:apiKey/shop/${type}_addresses/${pathSegment(addressId)}`, asAccepted);
  }

  getDeliveryWays({ id }: Cart): Observable<DeliveryWay[]> {
    return this.carts.getCartDeliveryWays(id);
  }

  /** `fees`: delivery fee by retailer id. */
  saveDeliveryWay({ id }: Cart, fees: Readonly<Record<string, number>> = {}): Observable<unknown> {
    // `{ 7: 0 }` becomes `[{"retailer_id":"7","price":0}]`, and no fees become `[]`. The list
    // travels as JSON text inside one form field.
    const ways = Object.entries(fees).map(([retailer_id, price]) => ({ retailer_id, price }));
    const choice = { cart_id: id, delivery_fee: JSON.stringify(ways) };
    return this.api.post('/shop/cart/delivery/way/save', choice, asAccepted);
  }

  private withKey<Answer>(request: (key: string) => Observable<Answer>): Observable<Answer> {
    // `take(1)` matters for changes: a second key would otherwise make `switchMap` send the
    // request again.
    return this.settings.getApiKey().pipe(take(1), switchMap(request));
  }
}

/**
 * Only the fields named here are sent, so `addressComplement` is lost on the way. `cart_id` uses
 * `?.toString()` because `String` would turn a missing one into the text "undefined".
 */
function addressForm(address: Address): HttpParams {
  const { cart_id, civility, lastname, firstname, country, phone, zipcode, city, email } = address;
  return form({
    cart_id: cart_id?.toString(),
    civility: String(civility),
    lastname,
    firstname,
    country,
    phone,
    zipcode,
    city,
    email,
    address: address.address,
    title: address.title || undefined,
  });
}
