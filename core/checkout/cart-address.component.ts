/*
 * Turns the route's type and id into an address form and saves what the member enters. `wanted$`
 * drives `pageRecord`, whose `load` joins the address, the validation rules and the country into
 * one `FormGroup`. That form is the page's record, so `onFormSubmitted` takes the values from it
 * and the target from `wanted`. A null id means adding, with a draft kept under the address type;
 * a number means editing an entry found in the address book. A successful save leads to the
 * delivery step.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { map, of, take, zip, type Observable } from 'rxjs';
import { asId } from '../api/answer-readers';
import { FailureText } from '../api/failure-text';
import type { Address } from '../cart/cart.model';
import { selectCart } from '../cart/shop.selectors';
import { DraftService } from '../device/draft.service';
import { formSending } from '../forms/form-sending';
import { InputTypes } from '../forms/input-types';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames as Rules,
  type ProgramValidators,
} from '../forms/program-validators.service';
import { RouterHistoryService } from '../native/router-history.service';
import { pageRecord } from '../screens/page-record';
import { DeliveryService, type AddressType } from './delivery.service';
import { refusedByField } from './refused-fields';

/** From the route; `id` is null for a new address. */
interface Wanted {
  type: AddressType | null;
  id: number | null;
}

/**
 * The match is exact: "Delivery" with a capital is no type. The type then becomes null,
 * `findAddress` yields null and no form is built.
 */
const isType = (text: string | null): text is AddressType =>
  text === 'delivery' || text === 'billing';

/**
 * `load` and `onFormSubmitted` must use the same name, or the draft that is followed would not be
 * the one that is sent. Delivery and billing each have their own.
 */
const draftOf = (type: AddressType) => `${type} address`;

/** Adds an address to the member's address book and selects it for the main cart. */
@Component({
  selector: 'core-cart-address',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartAddressComponent {
  private readonly deliveries = inject(DeliveryService);
  private readonly drafts = inject(DraftService);
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly texts = inject(FailureText);
  private readonly visits = inject(RouterHistoryService);
  protected readonly translations = inject(TranslateService);
  private readonly cart = inject(Store).selectSignal(selectCart);
  private readonly rules$ = inject(ProgramValidatorsService).getValidators().pipe(take(1));
  private readonly wanted$ = inject(ActivatedRoute).paramMap.pipe(
    map((params): Wanted => {
      const [type, id] = [params.get('type'), params.get('id')];
      // An id that `asId` cannot read ends up as null, just like an absent one, so the page then
      // offers an empty form for a new address.
      return { type: isType(type) ? type : null, id: asId(id) ?? null };
    }),
  );

  protected readonly types = InputTypes;
  /**
   * `requireSync` makes `toSignal` throw unless a value arrives on subscription. Route parameters
   * do, so the signal needs no undefined case.
   */
  protected readonly wanted = toSignal(this.wanted$, { requireSync: true });
  protected readonly sending = formSending();
  /** The record is the form. */
  protected readonly page;

  constructor() {
    this.page = pageRecord({
      address$: this.wanted$,
      // `zip` waits for all three sources, so the form never exists without its validators.
      load: (wanted) =>
        zip(this.findAddress(wanted), this.rules$, this.getDefaultCountry()).pipe(
          map(([address, rules, country]) => {
            if (!address) return null;
            const form = addressForm(address, country, rules ?? {});
            // A stored address may miss fields that have become required.
            if (wanted.id !== null) form.markAllAsTouched();
            else if (wanted.type) this.drafts.follow(draftOf(wanted.type), form);
            return form;
          }),
        ),
    });
  }

  /** The shop delivers to one country only. */
  protected getDefaultCountry(): Observable<string> {
    return of('France');
  }

  protected onFormSubmitted(): void {
    const form = this.page.record();
    const { type, id } = this.wanted();
    if (!form || !type) return;
    const save = () => {
      // `getRawValue` includes disabled controls. With `form.value` the country would be missing
      // from the request.
      const { civility, ...texts } = form.getRawValue();
      const address = { ...texts, civility: Number(civility), cart_id: this.cart()?.id };
      // Only a new address goes through the draft service, since `load` follows no draft for a
      // stored one.
      return id === null
        ? this.deliveries.addAddress(address, type).pipe(this.drafts.sending(draftOf(type)))
        : this.deliveries.editAddress({ ...address, id }, type);
    };
    void this.sending.send(form, save, {
      ...refusedByField(form, 'error', this.texts),
      done: () => this.openDeliveryStep(),
    });
  }

  /** "Back" must then open neither the form nor the delivery step again. */
  private openDeliveryStep(): void {
    const step = '/quvo-cart/delivery';
    // The query is cut off first, so "/quvo-cart/delivery?a=1" still counts as the delivery step.
    // Going back leaves the form's history entry; otherwise `replaceUrl` overwrites it.
    if (this.visits.pageBefore?.split('?')[0].endsWith(step)) this.location.back();
    else void this.router.navigateByUrl(step, { replaceUrl: true });
  }

  /** Null if the address or its type does not exist. */
  private findAddress({ type, id }: Wanted): Observable<Partial<Address> | null> {
    if (!type) return of(null);
    // The empty object is truthy, so `load` builds a blank form from it, whereas null means there
    // is nothing to edit.
    if (id === null) return of({});
    return this.deliveries
      .getAddresses(type)
      .pipe(map((addresses) => addresses.find((address) => address.id === id) ?? null));
  }
}

function addressForm(known: Partial<Address>, defaultCountry: string, rules: ProgramValidators) {
  // A rule that is absent from `rules` is filtered out, which leaves the field merely required.
  const checks = (rule: string) =>
    [Validators.required, rules[rule]].filter((check) => check !== undefined);
  const text = (value: string | undefined, rule: string) =>
    new FormControl(value ?? '', { nonNullable: true, validators: checks(rule) });
  // The control names are also the field names of the request, because the submit handler spreads
  // the values into the address.
  return new FormGroup({
    title: new FormControl(known.title ?? '', { nonNullable: true }),
    civility: new FormControl(known.civility ?? null, checks(Rules.CIVILITY)),
    firstname: text(known.firstname, Rules.NAME),
    lastname: text(known.lastname, Rules.NAME),
    address: text(known.address, Rules.ADDRESS),
    zipcode: text(known.zipcode, Rules.ZIPCODE),
    city: text(known.city, Rules.CITY),
    // Members cannot change the country.
    country: new FormControl(
      { value: known.country ?? defaultCountry, disabled: true },
      { nonNullable: true },
    ),
    phone: text(known.phone, Rules.PHONE),
    email: text(known.email, Rules.EMAIL),
  });
}
