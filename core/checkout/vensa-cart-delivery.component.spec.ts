/*
 * Checks when the delivery form of the ticket shop may be sent and what the request then contains.
 * A subclass without a view fills and sends the form, and open puts a cart with a single line into
 * the store before the test goes on.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { GetVensaCartSuccess } from '../cart/vensa-cart.actions';
import type { VensaCartLine } from '../cart/vensa-cart.model';
import { cartOf, openStep } from './checkout.testing';
import { DefaultVensaCartDeliveryComponent } from './vensa-cart-delivery.component';

@Component({
  selector: 'app-ticket-delivery-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class TicketDeliveryPage extends DefaultVensaCartDeliveryComponent {
  readonly fill = (values: object) => this.form()?.patchValue(values);
  readonly send = () => this.onSubmitButtonClicked();
  readonly methods = () => this.deliveryMethods().map(({ dm_code }) => dm_code);
}

const card: VensaCartLine = { article_id: 'A', quantity: 1, article_is_eb: false };
/**
 * Complete except for the delivery method, which the first test adds later.
 */
const typed = {
  lastname: 'Peeters',
  firstname: 'Lotte',
  address: 'Coupure 214',
  zipcode: '9000',
  city: 'Gent',
  phone_number: '+32470123456',
  email: 'lotte@example.com',
  email_confirmation: 'lotte@example.com',
};

describe('the delivery step of the ticket shop', () => {
  async function open(line: VensaCartLine) {
    const step = await openStep(TicketDeliveryPage, cartOf());
    // Id 9 comes back in the addresses of the requests below.
    TestBed.inject(Store).dispatch(
      GetVensaCartSuccess({ cart: { cart_id: 9 }, cart_detail: [line] }),
    );
    await step.update();
    return step;
  }

  it('offers the delivery methods, and splits the phone number for the API', async () => {
    const { page, calls, answer } = await open(card);
    const [a, b, c] = ['a', 'b', 'c'].map((dm_code) => ({ dm_code, dm_price: 1 }));
    // JavaScript lists integer keys in ascending order, so 0, 2 and 5 give a, b and c.
    await answer('/vensa/delivery-methods/carts/9', { 5: c, 0: a, 2: b });
    expect(page.methods()).toEqual(['a', 'b', 'c']);
    // Discards the requests made so far, so that the empty list below speaks for the two attempts
    // to send.
    calls();
    page.fill(typed);
    page.send();
    // Now a method is chosen, but the confirmation differs by one letter, so the form is still
    // held back.
    page.fill({ dm_code: 'b', email_confirmation: 'lotta@example.com' });
    page.send();
    expect(calls()).toEqual([]);
    page.fill({ email_confirmation: typed.email });
    page.send();
    const [sent] = calls();
    expect(sent).toContain('POST vensa/cart-delivery/carts/9 delivery[lastname]=Peeters');
    // Just the plus sign is dropped here; the country digits stay, although the code is also sent
    // by itself.
    expect(sent).toContain('delivery[phone_number]=32470123456');
    expect(sent).toContain('delivery[phone_code]=+32');
  });

  it('needs no delivery method for insurances', async () => {
    const { page, calls } = await open({ ...card, article_eb_type: 'ASSURANCE' });
    page.fill(typed);
    page.send();
    // Takes the last request, since opening the step may have made others before it.
    expect(calls().at(-1)).toContain('POST vensa/cart-delivery/carts/9');
  });
});
