/*
 * Runs formSending, the error message and the submit button together in a small screen, while
 * subjects stand in for the API and the captcha. The function open builds the screen and returns
 * helpers, with which a test types, presses the button, lets a token through if it asked for a
 * captcha, and then replies. Requests collect in one array shared by the tests, which open
 * empties, so it has to run before anything is pressed.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import type { ApiAnswer } from '../api/api-answer';
import { AlertService } from '../screens/alerts/alert.service';
import { CaptchaAttempts } from './captcha/captcha-attempts.service';
import { FormErrorComponent } from './form-error.component';
import { formSending, type SendingOptions } from './form-sending';
import { OInputComponent } from './o-input.component';
import { SubmitDirective } from './submit.directive';

/**
 * The values are a snapshot from the moment request ran, so later typing does not change them.
 */
const requests: { values: object; token: string; answer$: Subject<ApiAnswer | null> }[] = [];

@Component({
  imports: [FormErrorComponent, OInputComponent, ReactiveFormsModule, SubmitDirective],
  template: `
    <form [formGroup]="form" (ngSubmit)="submit()">
      <core-form-error [sending]="sending" />
      <core-o-input formControlName="name" />
      <core-o-input formControlName="city" />
      <button [coreSubmit]="sending">Send</button>
    </form>
  `,
})
class ScreenComponent {
  readonly form = new FormGroup({
    name: new FormControl('', Validators.required),
    city: new FormControl('Gent'),
  });
  /**
   * Has to be created while the component is constructed, because FormSending calls inject in its
   * field initialisers.
   */
  readonly sending = formSending();
  options: SendingOptions<ApiAnswer | null> = {};

  submit(): void {
    const request = (token: string) => {
      // Nothing is emitted until the test replies, which keeps the form busy for as long as the
      // test needs.
      const answer$ = new Subject<ApiAnswer | null>();
      requests.push({ values: this.form.getRawValue(), token, answer$ });
      return answer$;
    };
    void this.sending.send(this.form, request, this.options);
  }
}

async function open(options: SendingOptions<ApiAnswer | null> = {}) {
  requests.length = 0;
  const tokens: Subject<string | null>[] = [];
  // Each captcha attempt adds a subject, so the length of tokens is the number of attempts.
  const attempt = () => {
    tokens.push(new Subject());
    return tokens[tokens.length - 1];
  };
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: CaptchaAttempts, useValue: { attempt } }],
  });
  const translations = TestBed.inject(TranslateService);
  // The default error for unknown failures has no text here, so the tests see its key instead.
  translations.setTranslation('en', {
    'ZELBO.forms.errors.serverError': 'Not accepted',
    'ZELBO.error.full': 'Full',
    'ZELBO.recaptcha.error.invalid': 'Once more',
    'ZELBO.user.taken': 'Taken',
  });
  translations.use('en');
  const fixture = TestBed.createComponent(ScreenComponent);
  fixture.componentInstance.options = options;
  const page = fixture.nativeElement as HTMLElement;
  // Elements take the focus only while they are in the document, and many tests check
  // document.activeElement.
  document.body.append(page);
  await fixture.whenStable();
  const [name, city] = Array.from(page.querySelectorAll('input'));
  const button = page.querySelector('button') ?? expect.fail('no button');
  const type = async (box: HTMLInputElement, text: string) => {
    box.focus();
    box.value = text;
    // Setting value from code fires no event, so the form would not notice the text without this
    // one.
    box.dispatchEvent(new Event('input'));
    await fixture.whenStable();
  };
  const press = async () => {
    // A click from code does not move the focus as a real press can, and send remembers the
    // element that has it.
    button.focus();
    button.click();
    await fixture.whenStable();
  };
  const settled = async () => {
    // A timer runs after the pending promise callbacks, so the awaits inside send have continued
    // before the view is checked.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  const answer = async (reply: ApiAnswer | null, status = 200) => {
    const { answer$ } = requests[requests.length - 1];
    // A reply with code 2 arrives as an error even with status 200, so send handles it in its
    // catch block like a 409.
    if (status === 200 && reply?.code !== 2) answer$.next(reply);
    else answer$.error(new HttpErrorResponse({ status, error: reply }));
    await settled();
  };
  const error = () => page.querySelector('[role=alert]')?.textContent?.trim();
  // Reads aria-disabled, not the native attribute, so a button that counts as disabled still
  // receives clicks.
  const isDisabled = () => button.ariaDisabled === 'true';
  return { fixture, tokens, name, city, button, isDisabled, type, press, answer, error, settled };
}

describe('sending a form', () => {
  it('sends once, with the values at the time of the captcha token', async () => {
    const done = vi.fn();
    const { tokens, name, button, isDisabled, type, press, answer } = await open({
      captcha: true,
      done,
    });
    // The required name is still empty, which makes the form invalid.
    expect(isDisabled()).toBe(true);
    await type(name, 'An');
    await press();
    // The second press comes while the first waits for its token, and must not start another
    // attempt.
    await press();
    expect([tokens.length, button.ariaBusy]).toEqual([1, 'true']);
    // Typed after the press but before the token: the request must hold 'Anna', not 'An'.
    await type(name, 'Anna');
    tokens[0].next('human');
    // The captcha is done but the request is open, so this press must be ignored too.
    await press();
    expect(requests).toMatchObject([{ values: { name: 'Anna', city: 'Gent' }, token: 'human' }]);
    expect(button.ariaBusy).toBe('true');
    await answer({ code: 1 });
    expect(done).toHaveBeenCalledExactlyOnceWith({ code: 1 });
    expect(button.ariaBusy).toBe('false');
  });

  it('shows what is missing at a press on the disabled button', async () => {
    const { name, press } = await open();
    await press();
    expect([requests.length, name.ariaInvalid]).toEqual([0, 'true']);
    expect(document.activeElement).toBe(name);
  });

  it('can be sent again if the captcha returns no token', async () => {
    const { tokens, name, type, press, error, settled } = await open({ captcha: true });
    await type(name, 'An');
    await press();
    tokens[0].next(null);
    await settled();
    await press();
    // Without the noToken option no error is set. The alert element stays in the page, so its text
    // is '' and not undefined.
    expect([tokens.length, requests.length, error()]).toEqual([2, 0, '']);
  });

  // These failures are no verdict on the values, so the form stays valid and the same text can go
  // out a second time.
  it.each<[string, ApiAnswer | null, number, string]>([
    ['a lost connection', null, 0, 'app.error.ws_unknown'],
    ['a fault of the API', { message_code: 'error.full' }, 503, 'Full'],
    ['no reason', { code: 2, message_code: 'success' }, 200, 'app.error.ws_unknown'],
    ['a captcha token that ran out', { message_code: 'recaptcha.error.invalid' }, 400, 'Once more'],
  ])('can be sent again without changes after %s', async (_, reply, status, words) => {
    const { name, button, isDisabled, type, press, answer, error } = await open();
    const seen = vi.spyOn(Element.prototype, 'scrollIntoView');
    await type(name, 'An');
    await press();
    await answer(reply, status);
    expect([error(), name.value, isDisabled()]).toEqual([words, 'An', false]);
    expect(document.activeElement).toBe(button);
    // The contexts of the mock are the elements it was called on: exactly one, the line with the
    // message.
    expect(seen.mock.contexts).toMatchObject([{ textContent: words }]);
    seen.mockRestore();
    await press();
    // The second send clears the error as it starts, before any reply.
    expect([requests.length, error()]).toEqual([2, '']);
  });

  it('takes no text that a success would throw away', async () => {
    const { name, city, type, press, answer } = await open();
    // Read-only from the start, so it shows that the end of sending restores the former state and
    // does not simply unlock the fields.
    city.readOnly = true;
    await type(name, 'An');
    await press();
    expect([name.readOnly, city.readOnly]).toEqual([true, true]);
    await answer(null, 503);
    expect([name.readOnly, city.readOnly]).toEqual([false, true]);
  });

  // Both refusals set a serverError on the form, which makes it invalid until its next change.
  it.each([200, 409])('requires a change after a refusal with status %d', async (status) => {
    const { name, isDisabled, type, press, answer, error } = await open();
    await type(name, 'An');
    await press();
    await answer({ code: 2, message_code: 'user.taken' }, status);
    expect([error(), isDisabled()]).toEqual(['Taken', true]);
    // The message takes the focus from the disabled button.
    expect(document.activeElement?.textContent).toBe('Taken');
    // Takes the focus off the message, so that the next check proves that a press on the disabled
    // button brings it back.
    (document.activeElement as HTMLElement).blur();
    await press();
    expect([requests.length, document.activeElement?.textContent]).toEqual([1, 'Taken']);
    await type(name, 'Anna');
    expect([error(), isDisabled()]).toEqual(['', false]);
  });

  // The replies hold the field errors in different places. The form has no control for planet, so
  // that entry is dropped, and the empty text for city still counts as an error because it is
  // replaced by true.
  it.each([
    { errors: { city: 'Unknown', planet: 'Unheard of' } },
    { message_code: undefined, content: { errors: { city: 'Unknown' } } },
    { content: { city: 'Unknown' } },
    { content: { errors: { city: '' } } },
  ])('shows errors of single fields: %j', async (reply) => {
    const { name, city, isDisabled, type, press, answer } = await open();
    await type(name, 'An');
    await press();
    // The reply is spread last, so the row with message_code undefined removes the default code
    // and leaves no reason.
    await answer({ message_code: 'user.invalid', ...reply }, 400);
    expect(document.activeElement).toBe(city);
    const field = city.closest('core-o-input');
    // Without a fieldError option the code is 'serverError', whose text is 'Not accepted'.
    expect(field?.textContent).toContain('Not accepted');
    expect(field?.querySelector('[role=alert]')?.textContent).toBeTruthy();
    // A change to name clears the message and the form's own error, but city keeps its error. The
    // form therefore stays invalid until city changes as well.
    await type(name, 'Anna');
    expect(field?.querySelector('[role=alert]')).toBeNull();
    expect(isDisabled()).toBe(true);
    await type(city, 'Brugge');
    expect(isDisabled()).toBe(false);
  });

  it('leaves the focus to a member who is typing in another form', async () => {
    const { name, type, press, answer } = await open();
    // This box is in no form at all, which also counts as typing elsewhere.
    const search = document.body.appendChild(document.createElement('input'));
    await type(name, 'An');
    name.focus();
    await press();
    search.focus();
    await answer({ code: 2, content: { errors: { name: 'Unknown' } } }, 400);
    expect(name.ariaInvalid).toBe('true');
    expect(document.activeElement).toBe(search);
    search.remove();
  });

  it.each([
    ['is refused', (page$: Subject<boolean>) => page$.next(false)],
    ['fails to load', (page$: Subject<boolean>) => page$.error(new Error('Offline'))],
  ])('stays busy while the next page loads, and is free again if it %s', async (_, end) => {
    const page$ = new Subject<boolean>();
    // Has to come before open, which adds its own providers and then creates the first service.
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', canActivate: [() => page$], children: [] }])],
    });
    const done = () => {
      const router = TestBed.inject(Router);
      // As when the language is added: the second navigation replaces the first.
      const opened = router.navigateByUrl('/next');
      router.navigateByUrl('/fr/next').catch(() => undefined);
      // This promise ends as soon as the second navigation takes over, so the busy state
      // afterwards depends on the router alone.
      return opened;
    };
    const { fixture, name, button, type, press, settled } = await open({ done });
    await type(name, 'An');
    await press();
    requests[0].answer$.next({ code: 1 });
    // The page is not stable while another one loads.
    await new Promise((resolve) => setTimeout(resolve));
    fixture.detectChanges();
    // Clicked directly because press waits for a stable page, which would not come before the
    // guard answers.
    button.click();
    expect([requests.length, button.ariaBusy]).toEqual([1, 'true']);
    end(page$);
    await settled();
    expect(button.ariaBusy).toBe('false');
    // The form was not changed, so a second request shows that the button works again.
    await press();
    expect(requests).toHaveLength(2);
  });

  it('completes the request after the page is left, without callbacks', async () => {
    const done = vi.fn();
    const { fixture, name, type, press, answer } = await open({ done });
    const alert = vi.spyOn(TestBed.inject(AlertService), 'show');
    await type(name, 'An');
    await press();
    fixture.destroy();
    // Still subscribed after the screen is gone: leaving must not cancel a request that is under
    // way.
    expect(requests[0].answer$.observed).toBe(true);
    await answer({ code: 1 });
    expect([done, alert].map(({ mock }) => mock.calls)).toEqual([[], []]);
  });

  it.each([
    ['is refused', {}, 'request'],
    ['is not sent, because leaving cancels the captcha', { captcha: true }, 'captcha'],
  ])('alerts a member who has left the page that the form %s', async (_, options, wait) => {
    const { fixture, name, type, press, answer, settled } = await open(options);
    // Replaced by a mock that does nothing, so no real alert opens.
    const alert = vi.spyOn(TestBed.inject(AlertService), 'show').mockReturnValue();
    await type(name, 'An');
    await press();
    fixture.destroy();
    if (wait === 'request') await answer({ code: 2 }, 400);
    else await settled();
    expect(alert).toHaveBeenCalledOnce();
  });
});
