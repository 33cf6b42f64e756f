/*
 * Drives the address form without its markup: `AddressPage` inherits the component's logic under
 * an empty template and opens its form, submission and errors to the tests. `openStep` places it
 * on a route with a cart; a case then fills and sends the form, answers requests by their path,
 * and compares the calls, the URL or the errors shown. `calls` gives the requests since it was
 * last read, so reading it midway discards the earlier ones.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultCartAddressComponent } from './cart-address.component';
import type { Address } from '../cart/cart.model';
import { addressOf, cartOf, openStep } from './checkout.testing';

@Component({
  selector: 'app-address-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class AddressPage extends DefaultCartAddressComponent {
  /**
   * Changes only the fields named, and does nothing while there is no form.
   */
  readonly fill = (values: object) => this.page.record()?.patchValue(values);
  readonly send = () => this.onFormSubmitted();
  /**
   * Gives the message of the submission, the validity of the form and the names of the faulty
   * fields, joined by blanks. Without a form, the last two are undefined and an empty text.
   */
  readonly faults = () => {
    const form = this.page.record();
    const fields = Object.entries(form?.controls ?? {}).filter(([, field]) => field.errors);
    return [this.sending.error(), form?.valid, fields.map(([name]) => name).join(' ')];
  };
  /**
   * The raw value includes disabled fields, which `value` would leave out.
   */
  readonly country = () => this.page.record()?.getRawValue().country;
}

const typed = addressOf(0);
const book = (...addresses: Address[]) => ({ content: { addresses } });

describe('the address form', () => {
  // Opening sends nothing and presets the country. The second `send` comes while the first is
  // unanswered and must not add another address.
  it('opens without the address list, and saves a new address for the cart', async () => {
    const { page, calls, answer, url } = await openStep(AddressPage, cartOf(), 'add/:type');
    expect([calls(), page.country()]).toEqual([[], 'France']);
    page.fill({ ...typed, title: '' });
    page.send();
    page.send();
    expect(calls()).toEqual([
      expect.stringMatching(/^POST delivery_addresses cart_id=41&.*&address=Coupure 214$/),
    ]);
    await answer('/delivery_addresses');
    expect(url()).toBe('/quvo-cart/delivery');
  });

  // The first list after the lost answer does not have the address yet, so the error is shown and
  // the form stays open. On the next `send`, the list is read before anything is added; it now has
  // the address under id 9, which is selected for the cart.
  it('selects the address in place of a second one if the answer was lost', async () => {
    const { page, calls, answer, url } = await openStep(AddressPage, cartOf(), 'add/:type');
    // The blanks in the number must not keep the stored copy from being recognised.
    page.fill({ ...typed, phone: '+32 470 12 34 56' });
    page.send();
    // Status 0 means that no answer came at all, which leaves open whether the address was saved.
    await answer('/delivery_addresses', null, 0);
    // The API is still at work.
    await answer('/delivery_addresses', book(addressOf(1)));
    expect([url(), page.faults()[0]]).toEqual(['/add/delivery', 'app.error.ws_unknown']);
    page.send();
    // Discards the calls so far, so that the comparison below shows only what follows the list: a
    // selection and no second POST.
    calls();
    await answer('/delivery_addresses', book(addressOf(1), { ...typed, id: 9 }));
    expect(calls()).toEqual(['GET cart/41/delivery_addresses/9/select']);
    await answer('/9/select');
    expect(url()).toBe('/quvo-cart/delivery');
  });

  // An answer that names an editable field marks it and makes the form invalid. A reason given for
  // `country` is shown as the message itself and leaves the form valid, and an empty answer gets a
  // general message.
  it.each([
    ['a faulty field', { zipcode: 'Unknown' }, ['ZELBO.forms.check_fields', false, 'zipcode']],
    ['what cannot be changed', { country: 'Not there' }, ['Not there', true, '']],
    ['nothing', {}, ['app.error.ws_unknown', true, '']],
    [
      'a code under a good status',
      { message_code: 'shop.error.invalid_address', message: 'No such street' },
      ['No such street', true, ''],
    ],
  ])('stays open and shows the reason if the answer names %s', async (_, body, faults) => {
    const { page, answer, url } = await openStep(AddressPage, cartOf(), 'add/:type');
    page.fill(typed);
    page.send();
    await answer('/delivery_addresses', body);
    expect([url(), page.faults()]).toEqual(['/add/delivery', faults]);
    // A change of the field takes away both the message and the mark, so the form is valid again.
    page.fill({ zipcode: '1000' });
    expect(page.faults()).toEqual([null, true, '']);
  });

  // A new form starts with France, so the stored country must replace that preset and be sent back
  // with the change.
  it('keeps the country of a changed address', async () => {
    const { page, calls, answer } = await openStep(AddressPage, cartOf(), 'edit/:type/:id');
    await answer('/delivery_addresses', { content: { addresses: [addressOf(2)] } });
    expect(page.country()).toBe('Belgique');
    page.send();
    expect(calls()).toEqual([
      expect.stringMatching(/^PUT delivery_addresses\/2 .*country=Belgique/),
    ]);
  });

  // Address 3 is not in the list that is fetched, and for `friends`, which is no type of address,
  // no list is expected. Both leave the page without a form and hence without a country.
  it.each([
    ['/edit/delivery/3', true],
    ['/edit/friends/2', false],
  ])('is not there for %s', async (address, isAsked) => {
    const { page, answer, go } = await openStep(AddressPage, cartOf(), 'edit/:type/:id');
    await go(address);
    if (isAsked) await answer('/delivery_addresses', { content: { addresses: [addressOf(2)] } });
    expect(page.country()).toBeUndefined();
  });
});
