/*
 * Exercises the registration page from its route data, stored card and link data up to the action
 * it dispatches. `open` prepares the session, the programme and the route, creates the page and
 * answers its request for opt-ins, since the form is read only after that. The tests then fill and
 * submit the form and compare the registration actions. They also cover prefilled data, errors of
 * the API and the zip code rule.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { BehaviorSubject, of } from 'rxjs';
import { CaptchaAttempts } from '../forms/captcha/captcha-attempts.service';
import { SettingsService } from '../programme/settings.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { LoginCheckFailure } from '../session/login.actions';
import { settle, startSession, wordTexts } from '../session/session.testing';
import { RegisterFailure, SmoothRegisterSuccess } from './register.actions';
import { DefaultRegisterComponent } from './register.component';

/**
 * What the card check leaves in storage, and what lets the page register with a card.
 */
const card = { cardNumber: '4820', createToken: 'create' };
/**
 * The stored record of a visitor. Its `card` has to equal the stored `cardNumber` for the page to
 * use it.
 */
const known = {
  id: null,
  card: '4820',
  firstname: 'Nele',
  lastname: '',
  email: 'nele@example.com',
};

describe('DefaultRegisterComponent', () => {
  // By default nothing is stored, the programme needs a card and the visitor doesn't come from a
  // link; each test changes only what it is about.
  async function open({
    stored = {} as Record<string, unknown>,
    data = {} as Record<string, unknown>,
    params = {} as Record<string, string>,
    isOpen = false,
    id = 31,
    link = false,
  }) {
    const route = { data: of(data), paramMap: new BehaviorSubject(convertToParamMap(params)) };
    // Has to precede the first injection, because TestBed refuses overrides once its injector
    // exists.
    TestBed.overrideProvider(ActivatedRoute, { useValue: route });
    const session = startSession([], stored);
    // Ends the sign-in check with nobody signed in, the state in which a visitor registers.
    session.store.dispatch(LoginCheckFailure());
    // Dispatched before the page exists, so the page finds the link's data already in the store.
    if (link) {
      session.store.dispatch(
        SmoothRegisterSuccess({
          card: { card_number: '4820', serial: 'Basic' },
          // The link's own card counts.
          userInfos: { firstname: 'Nele', email: 'nele@example.com', card: null },
          createToken: 'create',
        }),
      );
    }
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        id,
        modules: { login_type: { is_enabled: true, value: { open: isOpen } } },
      },
    });
    vi.spyOn(TestBed.inject(CaptchaAttempts), 'attempt').mockReturnValue(of('human'));
    const page = TestBed.createComponent(DefaultRegisterComponent).componentInstance;
    await settle();
    // `match` takes the request out of the open ones and, unlike expectOne, doesn't fail by itself
    // when there is none; the flush below would.
    const [optIns] = session.network.match(({ url }) => url.endsWith('/optins'));
    optIns.flush({ content: [{ id: 4, accepted: false, userWording: 'Advice' }] });
    await settle();
    const form = page.form() ?? expect.fail('no form');
    // Fills the required fields of an ordinary programme and leaves the zip code empty, which the
    // test of programme 155 relies on.
    const fill = () =>
      form.patchValue({
        firstname: 'Noor',
        lastname: 'Wouters',
        email: 'noor@example.com',
        password: 'Welcome-2026',
        passwordConfirmation: 'Welcome-2026',
        optInTerms: true,
      });
    // Matches the end of the type, so Success and Failure actions don't count, but '[User] Smooth
    // Register' does.
    const sent = () =>
      session.actions.filter(({ type }) => /Register$/.test(type)).map(({ type }) => type);
    return { ...session, fill, form, page, sent };
  }

  // A stored card takes precedence in an open programme, and an autologin link takes precedence
  // over registering without a card.
  it.each<[name: string, given: Parameters<typeof open>[0], action: string]>([
    ['with a card', { stored: card }, '[User] Register'],
    ['with a card where none is needed', { stored: card, isOpen: true }, '[User] Register'],
    ['without a card', { isOpen: true }, '[User] Card Less Register'],
    [
      'after an autologin link',
      { data: { isAutologin: true }, isOpen: true },
      '[User] Auto Login Register',
    ],
  ])('registers %s', async (_, given, action) => {
    const { fill, page, sent } = await open(given);
    fill();
    page.onFormSubmitted();
    // The second submit comes while the first is still under way and must not lead to a second
    // action.
    page.onFormSubmitted();
    await settle();
    expect(sent()).toEqual([action]);
  });

  it('prefills data from a link, and stores them for a reload', async () => {
    const { form, storage } = await open({ stored: card, link: true });
    // The link has no last name, so the field starts at null; consent is not taken from a link and
    // starts at 0.
    expect(form.getRawValue()).toMatchObject({ firstname: 'Nele', lastname: null, optIn: 0 });
    // The user's own `card` is null in the link's data, so '4820' can only come from the link's
    // card.
    expect(storage.items.get('registerUser')).toMatchObject({ firstname: 'Nele', card: '4820' });
    // One day in milliseconds: 86,400,000.
    expect(storage.lifetimes.get('registerUser')).toBe(24 * 60 * 60 * 1000);
  });

  // Card 4820 matches the record and shows 'Nele'. With card 77, or on an autologin page, the same
  // record is passed over and the name stays null.
  it.each([
    ['fills in the record of a page that is loaded anew', card, {}, 'Nele'],
    ['shows nobody the record of another card', { ...card, cardNumber: '77' }, {}, null],
    ['shows nobody the record of an earlier visitor', card, { isAutologin: true }, null],
  ])('%s', async (_, begun, data, firstname) => {
    const { form } = await open({ stored: { ...begun, registerUser: known }, data });
    expect(form.controls.firstname.value).toBe(firstname);
  });

  it("shows the API's error at its field, and no earlier error", async () => {
    const { fill, form, page, store, sent } = await open({ stored: card });
    wordTexts('ZELBO.exists');
    // This error is there before the submit, and the submit must clear it rather than show it as
    // its own answer.
    store.dispatch(RegisterFailure({ message_code: 'earlier' }));
    fill();
    page.onFormSubmitted();
    await settle();
    // Server errors make a form invalid, so a valid form shows that the earlier one is gone.
    expect(form.valid).toBe(true);

    store.dispatch(RegisterFailure({ message_code: 'exists', content: { email: 'taken' } }));
    await settle();
    // The key `email` in the error's content leads to the control of that name, while the message
    // code goes to the form as a whole.
    expect(form.controls.email.errors).toEqual({ serverError: 'taken' });
    expect(form.errors).toEqual({ serverError: 'ZELBO.exists' });
    // A failure must not empty the form, not even its passwords.
    expect(form.getRawValue()).toMatchObject({ firstname: 'Noor', password: 'Welcome-2026' });

    // A corrected field makes the form fit to send again after the error at that field.
    form.controls.email.setValue('other@example.com');
    page.onFormSubmitted();
    await settle();
    // An error of the API: the same values can be sent again.
    store.dispatch(RegisterFailure({ message_code: 'exists', isTemporary: true }));
    await settle();
    page.onFormSubmitted();
    await settle();
    // The first submit, the one with another address, and the repeat with unchanged values after
    // the temporary error.
    expect(sent()).toHaveLength(3);
  });

  // The filled form has no zip code: programme 31 lets it pass, and programme 155 makes it
  // required.
  it.each([
    [31, true],
    [155, false],
  ])('programme %i accepts a form without zip code: %s', async (id, isValid) => {
    const { fill, form } = await open({ stored: card, id });
    fill();
    expect(form.valid).toBe(isValid);
  });

  it("loads the link's data after the sign-in check", async () => {
    const { actions, page, fill, sent } = await open({
      data: { isSmoothRegister: true },
      params: { token: 'T' },
    });
    // The token 'T' comes from the route's parameter and is passed on unchanged.
    expect(actions).toContainEqual({
      type: '[User] Smooth Register',
      payload: { createToken: 'T' },
    });
    fill();
    page.onFormSubmitted();
    // The link's data has not arrived and no card is stored, so the submit adds no registration;
    // the only match is the action that loads the link.
    expect(sent()).toEqual(['[User] Smooth Register']);
  });
});
