/*
 * Checks which text and which colour `describeFailure` gives for a failure. One table sends
 * requests through Angular's HTTP client with a simulated backend, so that the errors have the
 * shape the client really produces. The other passes in values directly, such as keys, plain
 * records and nothing at all. Translations come from a small dictionary, without the translation
 * service.
 */
import { HttpClient, HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TimeoutError } from 'rxjs';
import { describeFailure } from './alert-message';

const texts: Record<string, string> = {
  'app.error.ws_unknown': 'Une erreur est survenue.',
  'ZELBO.card.unknown': 'Nous ne connaissons pas cette carte.',
};
/**
 * An unknown key comes back unchanged, as it does from ngx-translate, so plain sentences such as
 * 'Trop tard' pass through.
 */
const describeInFrench = (failure: unknown) => describeFailure(failure, (key) => texts[key] ?? key);

const red = (text: string) => ({ text, panelClass: 'alert-danger' });
/**
 * Expected wherever a failure holds no words meant for a reader.
 */
const unknown = red('Une erreur est survenue.');

describe('text of an alert', () => {
  /** The HTTP client's error for an API answer. */
  function failedRequest(status: number, body: string | object | null): HttpErrorResponse {
    // The order matters: the testing provider replaces the backend that `provideHttpClient` sets
    // up.
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    // A placeholder that satisfies the type checker. The error callback replaces it synchronously
    // during `flush` or `error`, hence before the return.
    let failure = new HttpErrorResponse({});
    // The client writes the address into the `message` of its error. The rows that expect the
    // general text thus also show that this message is not displayed.
    TestBed.inject(HttpClient)
      .get('/api/secret-key/orders?token=secret')
      .subscribe({ error: (error: HttpErrorResponse) => (failure = error) });
    const request = TestBed.inject(HttpTestingController).expectOne(() => true);
    // Status 0 stands for a request that got no answer, so it ends in a network error instead of a
    // response.
    if (status) request.flush(body, { status, statusText: 'Refused' });
    else request.error(new ProgressEvent('error'));
    return failure;
  }

  // Form errors win over `message` unless they are empty. Each field becomes its quoted name and
  // its errors, joined by " | ": two errors for `email` give '"email" : Inconnu,Trop long'. A list
  // uses the index as the name, and a group shows its own name without that of the inner field.
  it.each<[string, number, string | object | null, object]>([
    ['no connection', 0, null, unknown],
    ['no body', 500, null, unknown],
    ['a text', 400, 'Trop tard', red('Trop tard')],
    ['a key', 400, 'ZELBO.card.unknown', red('Nous ne connaissons pas cette carte.')],
    ['the page of a web server', 502, '<html><h1>Bad Gateway</h1></html>', unknown],
    ['a message', 400, { code: 400, message: 'Carte bloquée' }, red('Carte bloquée')],
    ['an empty message', 400, { message: '' }, unknown],
    ['a record without a word', 400, { code: 400, content: { id: 3 } }, unknown],
    [
      'an exception',
      500,
      { error: { code: 500, exception: [{ message: 'ZELBO.card.unknown' }] } },
      red('Nous ne connaissons pas cette carte.'),
    ],
    [
      'the errors of a form',
      400,
      { message: 'Invalide', form_errors: { email: ['Inconnu', 'Trop long'], zip: 'Trop court' } },
      red('"email" : Inconnu,Trop long | "zip" : Trop court'),
    ],
    ['errors in a list', 400, { form_errors: ['Trop tard'] }, red('"0" : Trop tard')],
    [
      'errors of a group of fields',
      400,
      { form_errors: { address: { zip: ['Trop court'] } } },
      red('"address" : Trop court'),
    ],
    ['no errors after all', 400, { form_errors: {}, message: 'Invalide' }, red('Invalide')],
  ])('after a refusal with %s', (_, status, body, message) => {
    expect(describeInFrench(failedRequest(status, body))).toEqual(message);
  });

  // A bare string is blue, while the same key inside a record is red. A `TimeoutError` has an
  // English message of its own, yet gets the general text, unlike a plain record with a `message`.
  // For nothing or an empty text, no `panelClass` is expected.
  it.each<[string, unknown, object]>([
    [
      'a key',
      'ZELBO.card.unknown',
      { text: 'Nous ne connaissons pas cette carte.', panelClass: 'alert-primary' },
    ],
    [
      'a record with a key',
      { error: 'ZELBO.card.unknown' },
      red('Nous ne connaissons pas cette carte.'),
    ],
    ['a failure with words of its own', { message: 'Trop tard' }, red('Trop tard')],
    ['an error of the code', new TimeoutError(), unknown],
    ['a record without a word', { id: 3 }, unknown],
    ['nothing', undefined, { text: 'Une erreur est survenue.' }],
    ['an empty text', '', { text: 'Une erreur est survenue.' }],
  ])('of %s', (_, failure, message) => expect(describeInFrench(failure)).toEqual(message));
});
