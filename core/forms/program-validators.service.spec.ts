/*
 * Checks how a programme's validation rules become validators: parsing of patterns, choice of a
 * rule by name or field, tidying of texts and handling of broken rules. `setUp` registers the
 * mocked error handler, puts the rules into the setting and returns the service; it must come
 * before the streams are read. Tests of the streams take the first value and run the validators on
 * form controls, directly or through `errorsOf`.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { firstValueFrom, take } from 'rxjs';
import { PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import type { ValidationRule } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import { ProgramValidatorsService } from './program-validators.service';

const handleError = vi.fn();

function setUp(validationRules?: Record<string, ValidationRule>): ProgramValidatorsService {
  handleError.mockClear();
  TestBed.configureTestingModule({
    providers: [{ provide: ErrorHandler, useValue: { handleError } }],
  });
  const { definition } = PROGRAM_SETTING_MOCK;
  TestBed.inject(SettingsService).setSetting({
    ...PROGRAM_SETTING_MOCK,
    definition: { ...definition, webSettings: { ...definition.webSettings, validationRules } },
  });
  return TestBed.inject(ProgramValidatorsService);
}

/**
 * Gives undefined, not null, if the validator is absent, so `toBeNull` proves that a validator ran
 * and accepted the value.
 */
const errorsOf = (validator: ValidatorFn | null | undefined, value: unknown) =>
  validator?.(new FormControl(value));

describe('ProgramValidatorsService', () => {
  // Flags are the letters after the last slash: in the first case '/gm' is followed by '$/', so it
  // stays in the pattern. Own flags replace the default `i`, and `isMessage` adds `m` if it is
  // lacking.
  it.each([
    ['/^a\\/gm$/', undefined, /^a\/gm$/i],
    ['^a$', undefined, /^a$/i],
    ['/^gm$/gm', undefined, /^gm$/gm],
    ['/^a$/i', 'isMessage', /^a$/im],
    ['/^a$/m', 'isMessage', /^a$/m],
    ['/^a$/', 'isMessage', /^a$/im],
  ])('parses %s', (regex, field, expected) => {
    expect(ProgramValidatorsService.buildRegExpFromValidationRule({ regex, field })).toEqual(
      expected,
    );
  });

  it('uses the first of several patterns', () => {
    const rule = { regex: ['/a/', '/b/'] };
    expect(ProgramValidatorsService.buildRegExpFromValidationRule(rule)).toEqual(/a/i);
  });

  it("rejects with the rule's text, repeatedly, and accepts empty values", async () => {
    const service = setUp({
      isCard: { regex: '/[0-9]{4}/g', field: 'card', description: 'Four digits' },
    });
    const validators = await firstValueFrom(service.getValidators());
    const refusal = { webSettingsRule: true, webSettingsRuleMessage: 'Four digits' };
    // The repeated text catches an expression that is kept between checks: with `g`, a second test
    // of 'x1234x' would start at position 5 and fail.
    const results = [1234, 'x1234x', 'x1234x', 'abcd', 'abcd', '', null, undefined].map((value) =>
      errorsOf(validators?.['isCard'], value),
    );
    expect(results).toEqual([null, null, null, refusal, refusal, null, null, null]);
    expect(validators?.['isEmail']).toBeUndefined();
  });

  it('puts straight apostrophes into texts, never into passwords', async () => {
    const rule = { regex: "/^[a-zé' ]+$/", description: 'Letters' };
    const service = setUp({ isName: rule, isPassword: rule });
    const { isName, isPassword } = (await firstValueFrom(service.getValidators())) ?? {};
    // `filledIn` is corrected as soon as the control is created, since its constructor runs the
    // validators. `free` has no rule and keeps its ’.
    const form = new FormGroup({
      filledIn: new FormControl('rue de l’église', isName),
      typed: new FormControl('', isName),
      free: new FormControl('l’ami'),
      password: new FormControl('l’ami', isPassword),
    });
    const given: unknown[] = [];
    form.controls.typed.valueChanges.subscribe((value) => given.push(value));
    form.controls.typed.setValue('‘t d’or');
    expect(form.value).toEqual({
      filledIn: "rue de l'église",
      typed: "'t d'or",
      free: 'l’ami',
      password: 'l’ami',
    });
    // One event only, already with the straight text: the correction must not emit one of its own.
    expect(given).toEqual(["'t d'or"]);
    expect(Object.values(form.controls).map(({ valid }) => valid)).toEqual([
      true,
      true,
      true,
      false,
    ]);
  });

  it('ignores blanks around a text, and takes blanks alone for an empty one', async () => {
    const service = setUp({ isZipcode: { regex: '/^\\d{4}$/', description: 'Four digits' } });
    const { isZipcode } = (await firstValueFrom(service.getValidators())) ?? {};
    const zipcode = new FormControl('', Validators.compose([Validators.required, isZipcode]));
    const shown = vi.fn();
    zipcode.registerOnChange(shown);
    // Form directives pass typed text with this option, so the field must not be rewritten while
    // someone types.
    zipcode.setValue(' 1000\n', { emitModelToViewChange: false });
    expect([zipcode.value, zipcode.valid]).toEqual(['1000', true]);
    expect(shown).not.toHaveBeenCalled();
    // `required` runs first and accepts a blank, so its error proves that the emptied text is
    // checked again.
    zipcode.setValue(' ');
    expect([zipcode.value, zipcode.errors]).toEqual(['', { required: true }]);
  });

  it('validates dates in local format', async () => {
    const service = setUp({ isDate: { regex: '/^05\\/03\\/2024$/', field: 'birthday' } });
    const validator = await firstValueFrom(service.getValidatorByField('birthday'));
    // Month 2 is March. The `Date` is formatted before the check because the rule is named
    // `isDate`; a text is not reformatted, so '2024-03-05' fails.
    expect(errorsOf(validator, new Date(2024, 2, 5))).toBeNull();
    expect(errorsOf(validator, '05/03/2024')).toBeNull();
    expect(errorsOf(validator, '2024-03-05')).not.toBeNull();
  });

  it('finds the first rule for a field, or null', async () => {
    const service = setUp({
      one: { regex: '1', field: 'number', description: 'one' },
      two: { regex: '2', field: 'number', description: 'two' },
    });
    const byField = await firstValueFrom(service.getValidatorByField('number'));
    expect(errorsOf(byField, 'x')).toMatchObject({ webSettingsRuleMessage: 'one' });
    const byName = await firstValueFrom(service.getValidatorByName('two'));
    expect(errorsOf(byName, 'x')).toMatchObject({ webSettingsRuleMessage: 'two' });
    expect(await firstValueFrom(service.getValidatorByName('three'))).toBeNull();
  });

  it('emits null for a programme without rules', async () => {
    const service = setUp();
    expect(await firstValueFrom(service.getValidators().pipe(take(1)))).toBeNull();
    expect(await firstValueFrom(service.getValidatorByField('number'))).toBeNull();
  });

  it('ignores a rule without a pattern', async () => {
    // Both yield no pattern and are dropped before a validator is made. The result is empty, not
    // null, because the programme does have rules.
    const service = setUp({ isName: { regex: null }, isCard: { regex: [] } });
    expect(await firstValueFrom(service.getValidators())).toEqual({});
    expect(handleError).not.toHaveBeenCalled();
  });

  it('reports an invalid rule and accepts the value', async () => {
    const service = setUp({ isName: { regex: '/([/', description: 'Never shown' } });
    const validator = await firstValueFrom(service.getValidatorByName('isName'));
    // The pattern is compiled at each check, so the error arises here and not when the validator
    // is created.
    expect(errorsOf(validator, 'Lotte')).toBeNull();
    expect(handleError).toHaveBeenCalledWith(
      expect.objectContaining({
        name: 'TypeError',
        message: expect.stringMatching(/^Invalid pattern for \{"regex".* : \(\[ /) as string,
      }),
    );
  });
});
