/*
 * Calls the pipe directly with error objects and a small English catalogue, and checks which error
 * it picks and how it words it. The catalogue has no text for 'invalid', so the fallback to the
 * bare key can be seen.
 */
import { TestBed } from '@angular/core/testing';
import type { ValidationErrors } from '@angular/forms';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { InputErrorPipe } from './input-error.pipe';

describe('InputErrorPipe', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [InputErrorPipe, provideTranslateService()] });
    const translations = TestBed.inject(TranslateService);
    translations.setTranslation('en', {
      required: 'Bare',
      errors: {
        required: 'Fill this in',
        min: 'At least {{ min }}',
        notMatching: '{{ notMatchingField }} is not {{ notMatchingOtherField }}',
      },
      fields: { password: 'The password', again: 'the second one' },
    });
    translations.use('en');
  });

  // Options left out take the defaults of transform, whose prefixes differ from the ones in this
  // catalogue.
  const show = (errors: ValidationErrors | null, ...options: [string?, string?, boolean?]) =>
    TestBed.inject(InputErrorPipe).transform(errors, ...options);

  // In the first row email is false and is skipped. The text of webSettingsRule comes back
  // untranslated, although it happens to be a key with a text here.
  it.each<[ValidationErrors, string, string]>([
    [{ email: false, required: true }, 'required', 'Fill this in'],
    [{ min: { min: 3, actual: 1 } }, 'min', 'At least 3'],
    [
      { webSettingsRule: true, webSettingsRuleMessage: 'errors.required' },
      'webSettingsRule',
      'errors.required',
    ],
    [
      { notMatching: true, notMatchingField: 'password', notMatchingOtherField: 'again' },
      'notMatching',
      'The password is not the second one',
    ],
    [{ unheardOf: true }, 'unheardOf', 'errors.unheardOf'],
  ])('%o', (errors, code, message) => {
    expect(show(errors, 'errors', 'fields')).toEqual({ code, message });
  });

  it('uses the code as key without a prefix', () => {
    // An empty prefix adds no dot, so the key is 'required' and not '.required'.
    expect(show({ required: true }, '')?.message).toBe('Bare');
  });

  it('returns null without an error, and until the confirmation is touched', () => {
    expect(show(null)).toBeNull();
    expect(show({ required: false })).toBeNull();
    // There is an error here, but the false in last place hides it.
    expect(show({ required: true }, 'errors', 'fields', false)).toBeNull();
  });
});
