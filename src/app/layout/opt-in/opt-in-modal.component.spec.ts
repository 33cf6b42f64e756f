/*
 * Tests the opt-in dialog for members with and without an e-mail address, and for a refusal.
 * `open` prepares the programme's validation rule and the signed-in member before it creates the
 * component, then returns helpers to type, press and read what was sent. The dialog reference is a
 * stub, so closing is seen as a call and the view stays in place.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialogRef } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '@core/samples/program.samples';
import { OtpRedirectSuccess } from '@core/session/login.actions';
import { startSession } from '@core/session/session.testing';
import { SettingsService } from '@core/programme/settings.service';
import { OptInModalComponent } from './opt-in-modal.component';

describe('OptInModalComponent', () => {
  const close = vi.fn();

  // Leaving out the e-mail address signs in a member who has none, which makes the dialog ask for
  // it.
  async function open(email?: string) {
    close.mockReset();
    TestBed.configureTestingModule({ providers: [{ provide: MatDialogRef, useValue: { close } }] });
    const { network, store } = startSession([]);
    // The rule arrives as text with slashes around the pattern, as part of the programme settings.
    // It needs something on both sides of an @, so `anna` fails.
    const isEmail = { regex: '/^.+@.+$/', field: '', description: 'Not an address' };
    const { webSettings } = PROGRAM_DEFINITION_MOCK;
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        webSettings: { ...webSettings, validationRules: { isEmail } },
      },
    });
    const user = { id: 1, email };
    // Signs the member in through the store, so the component finds the user when it is created.
    store.dispatch(OtpRedirectSuccess({ jwt: 'token', user, state: null, data: {} }));

    const fixture = TestBed.createComponent(OptInModalComponent);
    await fixture.whenStable();
    const view = fixture.nativeElement as HTMLElement;
    // Does nothing if no button contains the text, so each test needs an expectation about the
    // effect.
    const press = (text: string) =>
      [...view.querySelectorAll('button')]
        .find(({ textContent }) => textContent.includes(text))
        ?.click();
    // Setting the value alone does not reach an Angular form; the `input` event does. Waiting
    // afterwards lets the view catch up before a button is pressed.
    const type = async (text: string) => {
      const box = view.querySelector('input');
      if (box) box.value = text;
      box?.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    };
    /** Answers sent to the API */
    const saved = () =>
      network
        .match(({ url }) => url.endsWith('/optins/accept-all'))
        .map(({ request }) => request.body);
    // `saved` takes the matching requests out of the queue, so a second call would return only
    // newer ones.
    return { press, saved, type, view };
  }

  it('accepts without an e-mail field if the member has an address', async () => {
    const { press, saved, view } = await open('anna@example.com');
    expect(view.querySelector('input')).toBeNull();
    press('modal.cta');
    expect(close).toHaveBeenCalledOnce();
    expect(saved()).toEqual(['apikey=sample-key']);
  });

  it('requires an e-mail address if the member has none', async () => {
    const { press, saved, type } = await open();
    // An empty text and one without an @ must both keep the dialog open. The request check at the
    // end also covers these two attempts: a single body means that neither was sent.
    for (const text of ['', 'anna']) {
      await type(text);
      press('modal.cta');
    }
    expect(close).not.toHaveBeenCalled();
    await type('anna@example.com');
    press('modal.cta');
    expect(close).toHaveBeenCalledOnce();
    // The body is form-encoded, which turns the @ into `%40`. The address is sent along only
    // because the member had to enter it; in the first test the body has just the key.
    expect(saved()).toEqual(['email=anna%40example.com&apikey=sample-key']);
  });

  it('opens the consents page after a refusal', async () => {
    const { press, saved } = await open('anna@example.com');
    // The spy still calls the real method; it has to be set before the press to record the call.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl');
    press('modal.decline');
    expect(navigate).toHaveBeenCalledWith('/account/optin-list');
    expect(close).toHaveBeenCalledOnce();
    // A refusal sends nothing by itself; the member is only taken to the page with the single
    // consents.
    expect(saved()).toEqual([]);
  });
});
