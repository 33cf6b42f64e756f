/*
 * Checks which words a member gets to see after a failure. Requests fail through Angular's HTTP
 * client and its test backend, so `of` receives genuine `HttpErrorResponse` objects; the tables
 * for `reason` pass plain bodies and need no request. Results are either readable text or a
 * translation key.
 */
import { HttpClient, HttpErrorResponse, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { TimeoutError } from 'rxjs';
import { UNKNOWN_FAILURE } from './api-answer';
import { FailureText } from './failure-text';

describe('FailureText', () => {
  let failures: FailureText;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    const translations = TestBed.inject(TranslateService);
    // The only key with a text. For any other key `instant` gives the key back, which
    // `FailureText` takes as unknown, so `new.code` falls through to the message.
    translations.setTranslation('fr', { ZELBO: { known: 'Complet' } });
    translations.use('fr');
    failures = TestBed.inject(FailureText);
  });

  /** The HTTP client's error for an API answer. */
  function failedRequest(status: number, body: string | object | null): HttpErrorResponse {
    // Replaced while the request is answered below: flushing calls the error callback
    // synchronously, so the function can return the failure without waiting.
    let failure = new HttpErrorResponse({});
    // The client puts this URL into the error's own `message`. The expected texts show that only
    // the body is read.
    TestBed.inject(HttpClient)
      .get('/api/secret-key/orders?token=secret')
      .subscribe({ error: (error: HttpErrorResponse) => (failure = error) });
    const request = TestBed.inject(HttpTestingController).expectOne(() => true);
    // Status 0 stands for a lost connection. The error body is then a `ProgressEvent`, an object
    // without a message, which ends in the general text.
    if (status) request.flush(body, { status, statusText: 'Refused' });
    else request.error(new ProgressEvent('error'));
    return failure;
  }

  // Form errors win over `message`, but an empty `form_errors` gives way to it. A bare text is
  // shown with status 400 and dropped from 500 up, while a record is still read at 500. Nested
  // field errors are gathered under the outer name, with keys already translated: `"address" :
  // Complet`.
  it.each<[string, number, string | object | null, string]>([
    ['no connection', 0, null, UNKNOWN_FAILURE],
    ['no body', 500, null, UNKNOWN_FAILURE],
    ['a text', 400, 'Trop tard', 'Trop tard'],
    ['a key', 400, 'ZELBO.known', 'ZELBO.known'],
    ['the page of a web server', 502, '<html><h1>Bad Gateway</h1></html>', UNKNOWN_FAILURE],
    ['a known code', 400, { message_code: 'known', message: 'Plus rien' }, 'ZELBO.known'],
    ['an unknown code', 400, { message_code: 'new.code', message: 'Trop tard !' }, 'Trop tard !'],
    ['a message of one word', 400, { message: 'Indisponible' }, 'Indisponible'],
    ['a key without a text', 400, { message: 'ZELBO.register.user.email' }, UNKNOWN_FAILURE],
    ['the words of a proxy', 503, 'upstream connect error or disconnect', UNKNOWN_FAILURE],
    ['an empty message', 400, { message: '' }, UNKNOWN_FAILURE],
    ['a record without a word', 400, { code: 400, content: { id: 3 } }, UNKNOWN_FAILURE],
    ['an exception', 500, { error: { exception: [{ message: 'ZELBO.known' }] } }, 'ZELBO.known'],
    [
      'the errors of a form',
      400,
      { message: 'Invalide', form_errors: { email: ['Inconnu', 'Trop long'], zip: 'Trop court' } },
      '"email" : Inconnu,Trop long | "zip" : Trop court',
    ],
    [
      'errors of a group of fields',
      400,
      { form_errors: { address: { zip: ['ZELBO.known'] } } },
      '"address" : Complet',
    ],
    ['no errors after all', 400, { form_errors: {}, message: 'Invalide' }, 'Invalide'],
  ])('after a refusal with %s', (_, status, body, text) => {
    expect(failures.of(failedRequest(status, body))).toBe(text);
  });

  // Near misses of the technical patterns. "Exception" counts only when joined to a word, as in
  // `PDOException`; "<" only with a letter or "!" right after it; a dotted code only if it is the
  // whole text.
  it.each([
    'Ce code vaut pour tout le panier, à l’exception des billets',
    'Exception faite des billets, tout est remboursable.',
    'Attention : il ne reste que 3 billets pour le 12.05.2026',
    'L’adresse info@boutique.be n’est pas valable',
    'Paiement refusé par votre banque (code 51)',
    'Conflit avec une autre réservation',
    '< 18 ans : accès refusé',
    'Er was een time-out bij uw bank',
    'De server van de bioscoop antwoordt niet',
    'Uitverkocht',
  ])('shows the reason "%s"', (message) => expect(failures.reason({ message })).toBe(message));

  // Status phrases are compared whole, after a leading number is cut: "429 Too Many Requests"
  // becomes "too many requests". `reason` gives undefined here; the general text is added by `of`.
  it.each([
    'shop.error.too_far',
    'Internal Server Error',
    '429 Too Many Requests',
    'error code: 502',
    'LogicException in Cart',
    'PDOException',
    'App\\Entity\\Cart object not found',
    'An exception occurred while executing a query',
    'Warning: Undefined array key "email"',
    'Call to a member function getId() on null',
    'Attempt to read property "id" on null',
    'Trying to access array offset on value of type null',
    'Integrity constraint violation: 1452 Cannot add or update a child row',
    "Duplicate entry 'lotte@example.com' for key 'email'",
    'Client error: `POST https://bank/pay` resulted in a `400 Bad Request` response',
    'cURL error 28: Operation timed out after 10000 milliseconds',
    'No route found for "GET /api/fr/cart"',
    'Expired JWT Token',
    '{"error":"limit"}',
  ])('hides the technical "%s"', (message) => expect(failures.reason({ message })).toBeUndefined());

  // Failures that did not come from the HTTP client. A record's `error` is read first, then the
  // record itself; `TimeoutError` is an `Error`, so its message is ignored.
  it.each<[string, unknown, string]>([
    ['a record with a key', { error: 'ZELBO.known' }, 'ZELBO.known'],
    ['a failure with words of its own', { message: 'Trop tard' }, 'Trop tard'],
    ['an error of the code', new TimeoutError(), UNKNOWN_FAILURE],
    ['nothing', undefined, UNKNOWN_FAILURE],
  ])('of %s', (_, failure, text) => expect(failures.of(failure)).toBe(text));

  // By default the known code would win here and give `ZELBO.known`.
  it('prefers the words of a cart, which name the product', () => {
    const failure = failedRequest(400, { message_code: 'known', message: 'Plus que 2 billets' });
    expect(failures.of(failure, { messageFirst: true })).toBe('Plus que 2 billets');
  });
});
