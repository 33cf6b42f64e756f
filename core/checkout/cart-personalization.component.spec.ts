/*
 * Checks the ticket step through its requests and forms: the page loads the cart's lines, gives
 * each ticket a form, and posts holders one at a time. `open` answers the cart and the ticket list
 * and then discards the recorded requests, so a test sees only what it causes itself. Tests type
 * with `patchValue`, press `save` and answer the POST. Later cases lose answers, leave the page or
 * change the cart in between, and check that no holder is lost or entered twice.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { GetCartSuccess } from '../cart/cart.actions';
import type { TicketPersonalization } from '../cart/checkout.model';
import { DefaultCartPersonalizationComponent } from './cart-personalization.component';
import { cartOf, openStep } from './checkout.testing';

@Component({
  selector: 'app-tickets-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class TicketsPage extends DefaultCartPersonalizationComponent {
  /**
   * Looks the ticket up in the current record each time, since a reload may replace the tickets. A
   * missing one throws, so a wrong place fails with a clear message.
   */
  readonly ticket = (place = 0) => {
    const ticket = this.page.record()?.[place];
    if (!ticket) throw new Error('There is no such ticket.');
    return ticket;
  };
  readonly save = (place = 0) => this.onSubmitPersonalizationButtonClicked(this.ticket(place));
  readonly isOpen = () => this.isAllPersonalizationFormsSubmitted();
  readonly names = () => this.page.record()?.map(({ form }) => form.value.firstname);
  readonly state = () => this.page.state();
  readonly again = () => this.page.reload();
}

const needs = { firstname_required: true, lastname_required: true };
/**
 * `more` is spread after `needs`, so a test can add requirements or switch the two names off. The
 * id 8 returns in the path of each save.
 */
const lineOf = (personalizations: TicketPersonalization[], more = {}) => ({
  id: 8,
  product: { title: 'Park', product_detail: { ...needs, ...more } },
  personalizations,
});
/**
 * The id marks a ticket that the API has already stored; both required names are present.
 */
const lotte = { id: 801, firstname: 'Lotte', lastname: 'Peeters' };

describe('the personalization step', () => {
  async function open(...lines: ReturnType<typeof lineOf>[]) {
    const step = await openStep(TicketsPage, cartOf());
    await step.answer('/cart/get', { content: { cart: cartOf() } });
    await step.answer('/product-personalizations', lines);
    step.calls();
    return step;
  }

  it('omits empty fields, and continues once all tickets are saved', async () => {
    const insurances = [{ article_id: 'I-1', article_name: '', article_quvo_price: 12.9 }];
    // Insurance "0" must leave the field out of the holder, while 1 is sent as the article id
    // "I-1".
    const { page, calls, answer } = await open(
      lineOf([
        { ...lotte, insurance: '0', insurances },
        { firstname: null, insurance: 1, insurances },
      ]),
    );
    expect(page.ticket().holder).not.toHaveProperty('insurance');
    expect(page.isOpen()).toBe(false);
    // The empty birthdate must not appear in the request at all, not even as an empty value.
    page.ticket(1).form.patchValue({ firstname: 'Jo', lastname: "D'Hondt", birthdate: '' });
    page.save(1);
    // Pressing again while the first save runs must not send a second request.
    page.save(1);
    const given = (name: string) => `cart_product_personalization[${name}]`;
    expect(calls()).toEqual([
      `POST product-personalizations/8 ${given('firstname')}=Jo&${given('lastname')}=D'Hondt&${given('insurance')}=I-1`,
    ]);
    await answer('/product-personalizations/8', { id: 802 });
    expect([page.isOpen(), page.ticket(1).isFolded()]).toEqual([true, true]);

    // A change to a saved ticket closes the step again until it is saved. The next request carries
    // id 802 from the first answer, so the same ticket is changed.
    page.ticket(1).isFolded.set(false);
    page.ticket(1).form.patchValue({ firstname: 'Joke' });
    expect(page.isOpen()).toBe(false);
    page.save(1);
    expect(calls()[0]).toContain(`${given('id')}=802`);
    // This is typed while "Joke" is being saved. The answer confirms the older name, so the ticket
    // stays unsaved and unfolded.
    page.ticket(1).form.patchValue({ firstname: 'Joke-Anna' });
    await answer('/product-personalizations/8', { id: 802 });
    expect([page.isOpen(), page.ticket(1).isFolded()]).toEqual([false, false]);
  });

  it('treats tickets of an earlier visit as saved, but asks for the card number again', async () => {
    const { page } = await open(lineOf([lotte]));
    expect(page.isOpen()).toBe(true);
    // Angular cannot configure a test module that is already in use, so the second page needs a
    // fresh one.
    TestBed.resetTestingModule();
    // The same stored ticket is not enough for this product type: the card number is missing from
    // the loaded data and has to be typed again.
    const card = await open(lineOf([lotte], { eb_type: 'RECHARGEMENT' }));
    expect(card.page.isOpen()).toBe(false);
    card.page.ticket().form.patchValue({ keycard: '01-1614' });
    expect(card.page.ticket().form.valid).toBe(true);
  });

  // A single letter, a digit and 256 characters are refused; accents and an apostrophe are
  // accepted.
  it.each([
    ['É', false],
    ['Éva', true],
    ["O'Brien", true],
    ['Núñez', true],
    ['R2', false],
    ['x'.repeat(256), false],
  ])('a ticket for "%s": %s', async (lastname, isGood) => {
    // The first name stays valid, so the result depends on the last name alone.
    const { page } = await open(lineOf([{ ...lotte, lastname }]));
    expect(page.ticket().form.valid).toBe(isGood);
  });

  it('shows the API’s errors at their fields', async () => {
    const { page, answer } = await open(
      lineOf([{ ...lotte, birthdate: '1990-05-12T00:00:00' }], { birthdate_required: true }),
    );
    page.save();
    // The form has no `start_at` field. Its message must not end up at the birthdate, whose errors
    // are compared exactly.
    await answer('/product-personalizations/8', { birthdate: 'Too old', start_at: 'No' }, 400);
    const { birthdate } = page.ticket().form.controls;
    // The loaded value carries a time, "1990-05-12T00:00:00", and the control keeps only the date
    // part.
    expect([birthdate.value, birthdate.touched]).toEqual(['1990-05-12', true]);
    expect(birthdate.errors).toEqual({ showCustomErrorMessage: 'Too old' });
    expect(page.isOpen()).toBe(false);
  });

  it('keeps a ticket that comes with nothing but its id', async () => {
    const { page, answer } = await openStep(TicketsPage, cartOf());
    // The list is an object with the key 2 instead of an array, the product is null and the ticket
    // is an empty array. The page must still show one valid ticket.
    await answer('/product-personalizations', {
      2: { id: 'L8', product: null, personalizations: [[]] },
    });
    expect([page.state(), page.ticket().form.valid]).toEqual(['there', true]);
  });

  it.each([
    ['another reason', { code: 2, message: 'No more tickets' }, 'No more tickets'],
    ['a field that it does not ask for', { birthdate: 'Too old' }, 'Too old'],
  ])('lets a ticket that asks for nothing be sent again after %s', async (_, body, reason) => {
    const nothing = { firstname_required: false, lastname_required: false };
    const { page, answer } = await open(lineOf([{}], nothing));
    page.save();
    await answer('/product-personalizations/8', body, 400);
    // The reason belongs to the sending state, not to the form. This form has no required field to
    // correct, so a form error would block the second attempt.
    expect([page.ticket().sending.error(), page.ticket().form.valid]).toEqual([reason, true]);
    page.save();
    await answer('/product-personalizations/8', { id: 802 });
    expect(page.isOpen()).toBe(true);
  });

  it('changes a holder whose answer was lost: another one would take the next ticket', async () => {
    const { page, calls, answer } = await open(lineOf([lotte, {}, {}]));
    const [noah, emma] = [802, 803].map((id) => ({ id, firstname: `Child ${id}` }));
    // Answers a request for the ticket list with Lotte first, followed by the given tickets.
    const list = (...saved: TicketPersonalization[]) =>
      answer('/product-personalizations', [lineOf([lotte, ...saved])]);
    const fill = (place: number) =>
      page.ticket(place).form.patchValue({ firstname: 'Noah', lastname: 'Maes' });
    fill(1);
    page.save(1);
    await answer('/product-personalizations/8', null, 0);
    calls();
    // The list now shows 802 in the place of the lost save. The page sends the holder again with
    // that id, which changes the ticket instead of filling another.
    await list(noah, {});
    expect(calls()).toEqual([expect.stringContaining('[id]=802')]);
    await answer('/product-personalizations/8', noah);
    expect(page.ticket(1).isSaved).toBe(true);

    // The API is still at work when the page looks, so the next press looks again.
    fill(2);
    page.save(2);
    await list(noah, {});
    await answer('/product-personalizations/8', null, 0);
    // Still only 802 is there, which belongs to the previous ticket, so this holder has no id yet
    // and stays unsaved.
    await list(noah, {});
    expect(page.ticket(2).isSaved).toBe(false);
    page.save(2);
    calls();
    // Now 803 has appeared, so the press changes that ticket rather than adding one more.
    await list(noah, emma);
    expect(calls()).toEqual([expect.stringContaining('[id]=803')]);
  });

  // The number is the place of the ticket being saved when the member leaves; the other one has
  // only been typed.
  it.each([0, 1])('shows typed holders again, but not the saved one: number %i', async (place) => {
    const step = await open(lineOf([{}, {}, {}]));
    const { page, go, answer } = step;
    const [noah, emma] = ['Noah', 'Emma'].map((firstname) => ({ firstname, lastname: 'Maes' }));
    page.ticket(0).form.patchValue(noah);
    page.ticket(1).form.patchValue(emma);
    page.save(place);
    await go('/quvo-cart/detail');
    await answer('/product-personalizations/8', { id: 802 });
    await go('/step');
    await answer('/product-personalizations', [
      // The API lists saved tickets first.
      lineOf([{ id: 802, ...[noah, emma][place] }, {}, {}]),
    ]);
    // With place 1, Emma is saved and listed first, so Noah's typed text moves to the next free
    // ticket. Emma's own text must not fill a second one.
    expect(step.page.names()).toEqual(place ? ['Emma', 'Noah', null] : ['Noah', 'Emma', null]);
  });

  it('loads the tickets again when another device changes their number', async () => {
    const step = await open(lineOf([{}, {}]));
    const { page, answer, calls } = step;
    // Puts a cart with another quantity into the store, as an update from elsewhere would.
    const setQuantity = async (quantity: number) => {
      const cart_details = [{ id: 8, quantity, value: 90, price: 80 }];
      TestBed.inject(Store).dispatch(GetCartSuccess(cartOf({ cart_details })));
      await step.update();
    };
    page.ticket(0).form.patchValue({ firstname: 'Noah', lastname: 'Maes' });
    page.ticket(1).form.patchValue({ firstname: 'Emma' });
    page.save(0);
    calls();
    await setQuantity(3);
    // The running save comes first.
    expect(calls()).toEqual([]);
    await answer('/product-personalizations/8', { id: 802 });
    const noah = { id: 802, firstname: 'Noah', lastname: 'Maes' };
    await answer('/product-personalizations', [lineOf([noah, {}, {}])]);
    // Noah comes from the list and Emma from what was typed before the reload. Her last name is
    // still missing, so the step stays closed.
    expect([page.names(), page.isOpen()]).toEqual([['Noah', 'Emma', null], false]);

    // The refused ticket has left the cart.
    page.ticket(1).form.patchValue({ lastname: 'Maes' });
    page.save(1);
    await answer('/product-personalizations/8', { code: 2, message: 'Not in the cart' }, 400);
    const cart_details = [{ id: 8, quantity: 1, value: 90, price: 80 }];
    await answer('/cart/get', { content: { cart: cartOf({ cart_details }) } });
    await answer('/product-personalizations', [lineOf([noah])]);
    // The cart is down to one ticket, so Emma's text has no place left and no longer keeps the
    // step closed.
    expect([page.names(), page.isOpen()]).toEqual([['Noah'], true]);
  });

  it('skips the step without named tickets, in the direction of the navigation', async () => {
    const { url, go, answer } = await open(lineOf([]));
    expect(url()).toBe('/quvo-cart/delivery');
    // The ticket list is left unanswered here, so the step is not skipped and stays in the history
    // below the summary.
    await go('/step');
    await go('/quvo-cart/summary');
    TestBed.inject(Location).back();
    // `back` returns before the browser has moved through its history, so the test waits before
    // answering the list.
    await new Promise((resolve) => setTimeout(resolve, 20));
    await answer('/product-personalizations', []);
    expect(url()).toBe('/quvo-cart/detail');
  });

  it('can be loaded again after a failure', async () => {
    // Uses `openStep` directly, because `open` would answer the first list successfully.
    const { page, answer } = await openStep(TicketsPage, cartOf());
    await answer('/product-personalizations', null, 500);
    expect(page.state()).toBe('failed');
    page.again();
    await answer('/product-personalizations', [lineOf([lotte])]);
    expect(page.isOpen()).toBe(true);
  });
});
