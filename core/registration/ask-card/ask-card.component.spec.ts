/*
 * Tests the card request form through a small subclass, without a rendered template of its own.
 * Each test opens the component while the sign-in check is still pending, then dispatches its
 * result to make the session a visitor's or a member's. HTTP answers are given by hand, so a test
 * decides when reasons or errors arrive. Covered are the fields for each kind of session, refused
 * and repeated submissions, and values taken from a place.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoginCheck, LoginCheckFailure, LoginCheckSuccess } from '../../session/login.actions';
import { settle, startSession } from '../../session/session.testing';
import type { FoundPlace } from '../google-autocomplete.service';
import { DefaultAskCardComponent } from './ask-card.component';

@Component({
  selector: 'app-ask-card',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class AskCardComponent extends DefaultAskCardComponent {
  /**
   * Opens the protected method to the tests and builds a place from pairs of type and name, each
   * component having a single type.
   */
  readonly take = (parts: Record<string, string>) =>
    this.autocompletePlace({
      components: Object.entries(parts).map(([type, long_name]) => ({ types: [type], long_name })),
    } as unknown as FoundPlace);
  readonly clear = () => this.clearPlace();
}

/**
 * Valid values for the ten common fields; a visitor's test adds the type of card.
 */
const everybody = {
  civility: 2,
  firstname: 'Noor',
  lastname: 'Wouters',
  birthday: '1990-05-14',
  address: 'Stationsstraat 12',
  zipcode: '9000',
  city: 'Gent',
  country: 'België',
  phone: '0470123456',
  email: 'noor@example.com',
};

describe('DefaultAskCardComponent', () => {
  function open() {
    const session = startSession([]);
    // Starts the check but leaves it unanswered, so the form stays undefined until a test
    // dispatches the outcome.
    session.store.dispatch(LoginCheck());
    const page = TestBed.createComponent(AskCardComponent).componentInstance;
    // For members only, since visitors cause no request for reasons. Settling first lets the
    // request go out before it is expected.
    const giveReasons = async (reasons: object) => {
      await settle();
      session.network
        .expectOne(({ url }) => url.endsWith('/get-reasons'))
        .flush({ content: { reasons } });
    };
    const form = () => page.form() ?? expect.fail('no form');
    // The ten common fields come first, so whatever follows depends on the session and on the
    // reasons.
    const extras = () => Object.keys(form().controls).slice(10);
    return { ...session, extras, form, giveReasons, page };
  }

  it('shows different fields to members and visitors, after the sign-in check', async () => {
    const { extras, form, giveReasons, page, store } = open();
    expect(page.form()).toBeUndefined();
    store.dispatch(LoginCheckFailure());
    expect(extras()).toEqual(['ask_physical_card', 'contract_number']);
    form().patchValue({ firstname: 'Noor', contract_number: '12' });

    // The same form goes from visitor to member. The type of card gives way to the reason, while
    // the name and the contract number typed before must survive.
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    await giveReasons(['Lost', 'Stolen']);
    // A reason's value is its position in the list as text: "Stolen" is second, hence "1".
    expect(page.reasons()).toContainEqual({ value: '1', label: 'Stolen' });
    expect(extras()).toEqual(['reason', 'contract_number']);
    expect(form().value).toMatchObject({ firstname: 'Noor', contract_number: '12' });
  });

  it('has no reason field if the programme has no reasons', async () => {
    const { extras, giveReasons, store } = open();
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    // An empty object instead of a list also counts as no reasons. The contract number then
    // disappears for members as well.
    await giveReasons({});
    expect(extras()).toEqual([]);
  });

  it('marks the fields that the API refuses', async () => {
    const { form, network, page, store } = open();
    store.dispatch(LoginCheckFailure());
    form().patchValue({ ...everybody, ask_physical_card: '0' });
    page.onFormSubmitted();
    await settle();
    network
      .expectOne(({ url }) => url.endsWith('/card/ask-card/ask'))
      .flush({ content: { errors: { zipcode: 'Bad' } } }, { status: 400, statusText: 'Bad' });
    await settle();
    // The error sits on the control whose name the API used, with that name as its key.
    expect(form().controls.zipcode.errors).toEqual({ zipcode: 'Bad' });
  });

  it('sends one request for several clicks', async () => {
    const { form, network, page, store } = open();
    store.dispatch(LoginCheckFailure());
    form().patchValue({ ...everybody, ask_physical_card: '0' });
    page.onFormSubmitted();
    // Comes while the first request is still unanswered; expectOne below fails if a second one was
    // sent.
    page.onFormSubmitted();
    await settle();
    const call = network.expectOne(({ url }) => url.endsWith('/card/ask-card/ask'));
    const sent = [...new URLSearchParams(String(call.request.body))];
    expect(sent.slice(0, 2)).toEqual([
      ['ask[civility]', '2'],
      ['ask[firstname]', 'Noor'],
    ]);
    // The pairs keep the order of the controls. The contract number was left null and isn't sent,
    // so the API key follows the type of card directly.
    expect(sent.slice(10)).toEqual([
      ['ask[ask_physical_card]', '0'],
      ['apikey', 'sample-key'],
    ]);
    call.flush({});
    await settle();
    expect(page.askedCard()).toBe(true);
  });

  it('fills in a chosen place, and keeps typed values', () => {
    const { form, page, store } = open();
    store.dispatch(LoginCheckFailure());
    // The place below has no country, so this typed value must outlast both choosing and clearing
    // it.
    form().patchValue({ country: 'Belgium' });
    page.take({
      street_number: '12',
      route: 'Rue Haute',
      postal_code: '1000',
      locality: 'Bruxelles',
    });
    expect(form().value).toMatchObject({
      address: '12 Rue Haute',
      zipcode: '1000',
      city: 'Bruxelles',
      country: 'Belgium',
    });
    // The edited city no longer equals the filled-in "Bruxelles", so clearing empties the postcode
    // but leaves the city.
    form().patchValue({ city: 'Brussel' });
    page.clear();
    expect(form().value).toMatchObject({ zipcode: '', city: 'Brussel', country: 'Belgium' });
  });
});
