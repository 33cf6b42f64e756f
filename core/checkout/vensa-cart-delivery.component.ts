/*
 * Collects the delivery address and delivery method for a ticket shop cart and saves them before
 * moving on to the summary step. The first defined cart from the store feeds two paths: together
 * with the programme's validation rules it builds the form, and if it holds tickets to send, it
 * triggers the request for delivery methods. On submit, the form's raw values are rewritten for
 * the ticket shop and saved under the id of the cart that is then current.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { filter, first, map, switchMap, zip } from 'rxjs';
import { selectVensaCart } from '../cart/shop.selectors';
import type {
  VensaCartContent,
  VensaCartDelivery,
  VensaDeliveryMethod,
} from '../cart/vensa-cart.model';
import { VensaCartService } from '../cart/vensa-cart.service';
import { formSending } from '../forms/form-sending';
import {
  ProgramValidatorsService,
  WebSettingsValidationRulesNames as Rules,
  type ProgramValidators,
} from '../forms/program-validators.service';
import { Validate } from '../forms/validate';
import { AlertService } from '../screens/alerts/alert.service';
import { CheckoutStep } from './checkout-step';

/** Insurances and e-tickets are not delivered. */
const hasTicketsToSend = ({ cart_detail }: VensaCartContent): boolean =>
  cart_detail.some(
    ({ article_is_eb, article_eb_type }) => !article_is_eb && article_eb_type !== 'ASSURANCE',
  );

/**
 * Delivery address and method of the ticket shop's cart, for clients that handle its checkout
 * themselves. No page of this client uses it.
 */
@Component({
  selector: 'core-vensa-cart-delivery',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultVensaCartDeliveryComponent extends CheckoutStep {
  private readonly ticketCarts = inject(VensaCartService);
  private readonly content = this.store.selectSignal(selectVensaCart);

  protected readonly sending = formSending();
  protected readonly deliveryMethods = signal<VensaDeliveryMethod[]>([]);
  /** Built once: a new cart must not reset what was typed. */
  protected readonly form;

  constructor() {
    super();
    const alerts = inject(AlertService);
    // Completes after the first defined cart. Both subscriptions below therefore work on one cart
    // each, and later store changes neither rebuild the form nor request the methods again.
    const content$ = this.store.select(selectVensaCart).pipe(
      filter((content) => content !== undefined),
      first(),
    );
    // The signal stays undefined until both the cart and the rules have arrived. Since zip pairs
    // values one to one and the cart comes once, a second emission of the rules builds no second
    // form.
    this.form = toSignal(
      zip(content$, inject(ProgramValidatorsService).getValidators()).pipe(
        map(([content, rules]) => deliveryForm(content, rules ?? {})),
      ),
    );
    // A cart with nothing but insurances and e-tickets sends no request, so the list of methods
    // stays empty. That matches the form, where dm_code is then optional.
    content$
      .pipe(
        filter(hasTicketsToSend),
        switchMap(({ cart }) => this.ticketCarts.getDeliveryMethods(cart.cart_id)),
        takeUntilDestroyed(),
      )
      .subscribe({
        next: (methods) => this.deliveryMethods.set(Object.values(methods)),
        error: (failure: unknown) => alerts.show(failure),
      });
  }

  protected onSubmitButtonClicked(): void {
    const [form, cart] = [this.form(), this.content()?.cart];
    // A submit before the form or the cart exists does nothing.
    if (!form || !cart) return;
    // The form is read when this function is called, not when it is created.
    const save = () => this.ticketCarts.saveDelivery(cart.cart_id, written(form.getRawValue()));
    void this.sending.send(form, save, { done: () => this.goTo('summary') });
  }
}

function deliveryForm(content: VensaCartContent, rules: ProgramValidators) {
  const known = content.cart.cart_delivery;
  const text = (name: keyof VensaCartDelivery, rule: string) => {
    // Without a rule of that name, for example when the rules fell back to an empty object, the
    // field is still required.
    const checks = [Validators.required, rules[rule]].filter((check) => check !== undefined);
    return new FormControl(known?.[name]?.toString() ?? null, checks);
  };
  return new FormGroup(
    {
      lastname: text('lastname', Rules.NAME),
      firstname: text('firstname', Rules.NAME),
      address: text('address', Rules.ADDRESS),
      address_complement: new FormControl(known?.address_complement ?? null),
      zipcode: text('zipcode', Rules.ZIPCODE),
      city: text('city', Rules.CITY),
      phone_number: text('phone_number', Rules.PHONE),
      email: text('email', Rules.EMAIL),
      email_confirmation: text('email', Rules.EMAIL),
      dm_code: new FormControl<string | null>(
        null,
        hasTicketsToSend(content) ? Validators.required : null,
      ),
    },
    Validate.matchingControls('email', 'email_confirmation'),
  );
}

/** The ticket shop expects "+32470123456" as "+32" and "32470123456". */
const written = (typed: ReturnType<ReturnType<typeof deliveryForm>['getRawValue']>) => ({
  ...typed,
  ...(typed.phone_number && {
    phone_code: typed.phone_number.slice(0, 3),
    phone_number: typed.phone_number.slice(1),
  }),
});
