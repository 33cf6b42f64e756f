import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { FailureText } from './failure-text';

describe('FailureText', () => {
  it.each([
    [{ message_code: 'known', message: 'Plus que 2 billets' }, 'ZELBO.known', 'Plus que 2 billets'],
    [{ message_code: 'new.code', message: 'Trop tard !' }, 'Trop tard !', 'Trop tard !'],
    [{ message_code: 'known', message: 'cart.error' }, 'ZELBO.known', 'ZELBO.known'],
    [{ message_code: 'new.code', message: '<html> x' }, 'app.error.ws_unknown', undefined],
    [null, 'app.error.ws_unknown', undefined],
  ])('of %j is "%s"', (error, text, cartText) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const translations = TestBed.inject(TranslateService);
    translations.setTranslation('fr', { ZELBO: { known: 'Complet' } });
    translations.use('fr');
    const failures = TestBed.inject(FailureText);
    const failure = new HttpErrorResponse({ status: 400, error });
    expect(failures.of(failure)).toBe(text);
    expect(failures.of(failure, { messageFirst: true })).toBe(cartText ?? text);
  });
});
