import { HttpClient, type HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, switchMap, take, type Observable } from 'rxjs';
import { isAccepted, refuseUnless, type ApiAnswer } from '../api/api-answer';
import { form } from '../api/form-fields';
import { pathSegment } from '../api/path-segment';
import type { Address, Cart } from '../cart/cart.model';
import { CartService } from '../cart/cart.service';
import type { DeliveryWay } from '../cart/checkout.model';
import { SettingsService } from '../programme/settings.service';
import { isFieldList } from './refused-fields';

/** The member keeps a book of addresses for each. */
export type AddressType = 'delivery' | 'billing';

type BookAnswer = ApiAnswer<{ addresses?: Address[] }> | null;

const isBook = (answer: BookAnswer): answer is BookAnswer => isAccepted(answer);

/** Also refuses what comes with a success status: a list of faulty fields, or a code that names an error. */
const isSaved = (answer: ApiAnswer | null): answer is ApiAnswer | null =>
  isAccepted(answer) && !isFieldList(answer) && !answer?.message_code?.includes('.error.');

/** Where the main cart goes, and its bill. */
@Injectable({ providedIn: 'root' })
export class DeliveryService {
  private readonly carts = inject(CartService);
  private readonly http = inject(HttpClient);
  private readonly settings = inject(SettingsService);

  getAddresses(type: AddressType): Observable<Address[]> {
    return this.withKey((apikey) =>
      this.http.get<BookAnswer>(`/:apiKey/shop/${type}_addresses`, { headers: { apikey } }),
    ).pipe(
      refuseUnless(isBook),
      map((answer) => answer?.content?.addresses ?? []),
    );
  }

  /** Makes it the address of the cart. */
  selectAddress(cartId: number, addressId: number, type: AddressType): Observable<unknown> {
    const [cart, address] = [cartId, addressId].map(pathSegment);
    return this.http
      .get<ApiAnswer | null>(`/:apiKey/shop/cart/${cart}/${type}_addresses/${address}/select`)
      .pipe(refuseUnless(isAccepted));
  }

  /** Adds it to the book. The cart that it names takes it at once. */
  saveAddress(address: Address, type: AddressType): Observable<ApiAnswer | null> {
    const fields = addressForm({ ...address, country: address.country ?? '' });
    return this.http
      .post<ApiAnswer | null>(`/:apiKey/shop/${type}_addresses`, fields)
      .pipe(refuseUnless(isSaved));
  }

  editAddress(address: Address & { id: number }, type: AddressType): Observable<ApiAnswer | null> {
    // With its place in the address still to be filled, the key would also join the fields.
    return this.withKey((key) =>
      this.http.put<ApiAnswer | null>(
        `/${pathSegment(key)}/shop/${type}_addresses/${pathSegment(address.id)}`,
        addressForm(address),
      ),
    ).pipe(refuseUnless(isSaved));
  }

  deleteAddress(addressId: number, type: AddressType): Observable<unknown> {
    return this.http
      .delete<ApiAnswer | null>(`/:apiKey/shop/${type}_addresses/${pathSegment(addressId)}`)
      .pipe(refuseUnless(isAccepted));
  }

  getDeliveryWays({ id }: Cart): Observable<DeliveryWay[]> {
    return this.carts.getCartDeliveryWays(id);
  }

  /** `fees`: what each retailer is paid for sending its part, by its id. */
  saveDeliveryWay({ id }: Cart, fees: Readonly<Record<string, number>> = {}): Observable<unknown> {
    const ways = Object.entries(fees).map(([retailer_id, price]) => ({ retailer_id, price }));
    return this.http.post('/shop/cart/delivery/way/save', {
      cart_id: id,
      delivery_fee: JSON.stringify(ways),
    });
  }

  private withKey<Answer>(request: (key: string) => Observable<Answer>): Observable<Answer> {
    return this.settings.getApiKey().pipe(take(1), switchMap(request));
  }
}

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
