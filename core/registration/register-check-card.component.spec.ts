/*
 * Exercises the first registration step with a stubbed network and captcha. `open` seeds a session
 * with a leftover `registerUser` record, sets the programme, creates the component and returns its
 * forms with an `answer` helper. The tests fill a form, submit it and answer the request that
 * results, then look at the actions, the storage, the URL or the display flag.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { of } from 'rxjs';
import { CaptchaAttempts } from '../forms/captcha/captcha-attempts.service';
import { SettingsService } from '../programme/settings.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { LoginCheckFailure } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';
import { DefaultRegisterCheckCardComponent } from './register-check-card.component';

describe('DefaultRegisterCheckCardComponent', () => {
  async function open(id = 31) {
    const session = startSession([], { registerUser: { firstname: 'Somebody else' } });
    session.store.dispatch(LoginCheckFailure());
    const definition = { ...PROGRAM_DEFINITION_MOCK, id };
    TestBed.inject(SettingsService).setSetting({ ...PROGRAM_SETTING_MOCK, definition });
    // The captcha attempt yields the token 'human' at once, so a submit goes on to its request
    // without a real challenge.
    vi.spyOn(TestBed.inject(CaptchaAttempts), 'attempt').mockReturnValue(of('human'));
    const page = TestBed.createComponent(DefaultRegisterCheckCardComponent).componentInstance;
    await settle();
    const answer = async (path: string, body: object) => {
      await settle();
      // expectOne fails on no match and on several, so this also checks that the submit sent a
      // single such request.
      session.network.expectOne(({ url }) => url.includes(path)).flush(body);
      await settle();
    };
    const forms = page.forms() ?? expect.fail('no forms');
    return { ...session, answer, forms, page };
  }

  it.each([
    [31, -1],
    [107, '4820'],
  ])('programme %i tracks the card as %s', async (id, kValue) => {
    const { actions, answer, forms, page, storage } = await open(id);
    forms.card.setValue({ cardNumber: '4820' });
    page.onFormSubmitted();
    const content = { card: {}, create_token: 'create' };
    await answer('/check_card/4820', { message_code: 'success', content });
    expect(actions).toContainEqual(
      expect.objectContaining({ payload: expect.objectContaining({ tagId: 'Regis_2', kValue }) }),
    );
    // The record seeded in `open` must be gone, or the next page could show somebody else's name
    // for this card.
    expect(Object.fromEntries(storage.items)).toEqual({
      cardNumber: '4820',
      createToken: 'create',
    });
    expect(TestBed.inject(Router).url).toBe('/register/information');
  });

  it('sends a registration link by mail', async () => {
    const { answer, forms, network, page } = await open();
    page.onFormSubmitted('simple_register');
    await settle();
    // The empty address breaks the form's rules, so the first submit must send nothing at all.
    network.expectNone(() => true);
    forms.link.setValue({ emailSimpleRegister: 'noor@example.com' });
    page.onFormSubmitted('simple_register');
    await answer('/simple-register/send-link', {});
    expect(page.isSimpleRegisterFormDisplayed()).toBe(false);
  });
});
