/*
 * Checks the form-encoded body of the contact request: nested fields get bracketed names, the
 * captcha token and an API key are added, and an empty card number is left out.
 */
import { TestBed } from '@angular/core/testing';
import { sentRequest } from '../session/session.testing';
import { ContactService } from './contact.service';

it('sends every field that is filled in', () => {
  const send = (card: string) => () => {
    const suggestion = { suggestionProgramReason: '2', email: 'an@example.com', card };
    return TestBed.inject(ContactService).sendEmail({ suggestion, message: 'Dag' }, 'token');
  };
  // Joins each pair with a comma, so ['message', 'Dag'] becomes 'message,Dag'.
  const names = (body: string | null) => [...new URLSearchParams(body ?? '')].map(String);
  const [address, body] = sentRequest(send('4820'));
  expect(address).toMatch(/^POST .*\/program\/contact_support$/);
  expect(names(body)).toEqual([
    'suggestion[suggestionProgramReason],2',
    'suggestion[email],an@example.com',
    'suggestion[card],4820',
    'message,Dag',
    'recaptcha,token',
    expect.stringContaining('apikey,'),
  ]);
  // `send` injects the service again, so the second request starts from a fresh injector.
  TestBed.resetTestingModule();
  expect(sentRequest(send(''))[1]).not.toContain('card');
});
