/*
 * Checks the validators against tables of values and small forms. Single-field validators get a
 * fresh control for each value and must answer null or exactly one error. Group validators also
 * write errors on the fields, so their tests edit the controls in turn and look at the errors of
 * both the group and its fields. The order of edits matters there, because Angular runs a
 * control's own validators before those of its group.
 */
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import { Validate } from './validate';

describe('Validate', () => {
  // Each row holds a name, the validator, the key of its error, the values it accepts and those it
  // refuses. An empty text passes `luhn` but none of the pattern validators.
  it.each<[string, ValidatorFn, string, string[], string[]]>([
    [
      'luhn',
      Validate.luhn,
      'luhn',
      ['', '79927398713', '7992-7398 713', '0'],
      ['79927398710', '7992739871a3', '7992.7398713'],
    ],
    [
      'beSiret',
      Validate.beSiret,
      'luhn',
      ['BE0123456789', 'NL123456789B01'],
      ['', 'be0123456789', 'BE0123456789 ', 'BE012345678', 'NL123456789B02'],
    ],
    [
      'phone in France',
      Validate.phone('FR'),
      'phone',
      ['0612345678', '06 12 34 56 78', '0-6.12-34-56-78.', '+33612345678', '+33 6 12 34 56 78'],
      ['', '06  12345678', '00612345678', '061234567', '06123456789', '+32612345678'],
    ],
    [
      'phone in Belgium',
      Validate.phone('BE'),
      'phone',
      ['+32 470 12 34 5 6'.replace(/ /g, ''), '0470123456'],
      ['+33612345678'],
    ],
    [
      'email',
      Validate.email,
      'email',
      ['lotte@example.com', 'l.p@mail.example.be', '"lotte p"@example.com', 'l@[10.0.0.1]'],
      ['', 'lotte', 'lotte@example', 'l..p@example.com', 'lotte @example.com', 'l@example.c'],
    ],
    [
      'names',
      Validate.names,
      'names',
      ['Anne-Marie', 'De Smet', 'a'.repeat(50)],
      ['', 'a'.repeat(51), 'Zoë', "D'Hondt"],
    ],
    ['zipcode in France', Validate.zipcode('FR'), 'zipcode', ['59000'], ['', '1000', '590001']],
    ['zipcode in Belgium', Validate.zipcode('BE'), 'zipcode', ['1000'], ['', '59000']],
  ])('%s', (_name, validator, error, accepted, refused) => {
    const check = (value: string) => validator(new FormControl(value));
    // Filtering first makes a failure list the accepted values that were refused, not just the
    // first one.
    expect(accepted.filter((value) => check(value) !== null)).toEqual([]);
    for (const value of refused) expect(check(value), value).toEqual({ [error]: true });
  });

  describe('matchingControls', () => {
    // Both fields start equal, but "abc" is shorter than five characters, so the password has an
    // error of its own from the start. That shows whether the mismatch errors leave others alone.
    const pair = () =>
      new FormGroup(
        {
          password: new FormControl<unknown>('abc', Validators.minLength(5)),
          confirmation: new FormControl<unknown>('abc', Validators.required),
        },
        Validate.matchingControls('password', 'confirmation'),
      );

    it.each(['password', 'confirmation'] as const)(
      'speaks at both fields after their own errors, whichever is edited last (%s)',
      (last) => {
        const form = pair();
        const { password, confirmation } = form.controls;
        // The other field is edited first, then `last`, so both validators and both orders are
        // covered. Each final value also breaks the field's own rule: "ab" is too short, and an
        // empty confirmation is missing.
        form.controls[last === 'password' ? 'confirmation' : 'password'].setValue('abcd');
        form.controls[last].setValue(last === 'password' ? 'ab' : '');

        // Comparing the list of keys checks their order too: a template that shows the first error
        // shows the field's own one before the mismatch.
        expect(Object.keys(password.errors ?? {})).toEqual([
          'minlength',
          'notMatching',
          'notMatchingField',
          'notMatchingOtherField',
        ]);
        expect(password.errors).toMatchObject({
          notMatchingField: 'password',
          notMatchingOtherField: 'confirmation',
        });
        expect(confirmation.errors).toMatchObject({
          notMatchingField: 'confirmation',
          notMatchingOtherField: 'password',
        });
        expect(form.errors).toEqual({
          notMatching: true,
          notMatchingFields: ['password', 'confirmation'],
        });
      },
    );

    it.each(['password', 'confirmation'] as const)(
      'takes away its own errors alone when editing %s makes them equal',
      (last) => {
        const form = pair();
        const { password, confirmation } = form.controls;
        // "other" has five characters and differs, so it brings the mismatch errors. Going back to
        // "abc" must remove them from both fields, including the one that was not edited.
        form.controls[last].setValue('other');
        form.controls[last].setValue('abc');
        expect(Object.keys(password.errors ?? {})).toEqual(['minlength']);
        expect(confirmation.errors).toBeNull();
        expect(form.errors).toBeNull();
      },
    );

    it('compares numbers and texts strictly', () => {
      const form = pair();
      // The same digits as text and as a number count as different.
      form.setValue({ password: '12345', confirmation: 12345 });
      expect(form.errors).toMatchObject({ notMatching: true });
    });
  });

  it('requires different fields of companies and associations', () => {
    const form = new FormGroup(
      Object.fromEntries(
        ['legal_status', 'siret', 'count_employees', 'rum', 'count_associates'].map((name) => [
          name,
          new FormControl(''),
        ]),
      ),
      Validate.legalStatusRelatedRequired,
    );
    expect(form.errors).toBeNull();

    // The number passes the Luhn check but has only 11 of 14 digits. The group reports only
    // whether the fields are empty, so `siret` is false here.
    form.patchValue({ legal_status: 'entreprise', siret: '79927398713' });
    expect(form.errors).toEqual({
      legalStatusRelatedRequired: { siret: false, countEmployees: true },
    });
    // The group sets the validators after the control has been checked, and setting them checks
    // nothing by itself. Patching the same number again makes them run.
    form.patchValue({ siret: '79927398713' });
    expect(form.get('siret')?.errors).toHaveProperty('minlength');

    form.patchValue({ legal_status: 'association', rum: 'R1' });
    expect(form.errors).toEqual({
      legalStatusRelatedRequired: { rum: false, countAssociates: true },
    });
    // The missing field of an association has its error at once, without a second update.
    expect(form.get('count_associates')?.errors).toEqual({ required: true });
  });

  it('requires fields depending on the value of another field', () => {
    const form = new FormGroup(
      {
        kind: new FormControl<unknown>('none'),
        amount: new FormControl<unknown>(0),
        address: new FormGroup({ city: new FormControl('') }),
      },
      Validate.relatedRequired('kind', [
        { value: 'post', names: ['amount', 'address.city', 'unknown'] },
        { value: 1, names: ['amount'] },
      ]),
    );
    const city = form.controls.address.controls.city;
    expect([form.errors, city.errors]).toEqual([null, null]);
    // The text "1" does not match the entry for the number 1, so nothing is required.
    form.controls.kind.setValue('1');
    expect(form.errors).toBeNull();
    form.controls.kind.setValue('post');
    expect(form.errors).toEqual({ relatedRequired: true });
    // 0 counts as filled in, the nested city is found by its path, and the name without a control
    // is passed over.
    expect([form.controls.amount.errors, city.errors]).toEqual([null, { required: true }]);
    // Editing the city runs its own validators again, which drops the error the group had set, and
    // then the group's.
    city.setValue('Gent');
    expect(form.valid).toBe(true);
  });
});
