/*
 * Builds the form for a wish and turns it back into the record for the API. Whether the address
 * controls exist is decided on creation, and `wishOf` later recognises it by an undefined
 * `address`.
 */
import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import type { ProgramValidators } from '../forms/program-validators.service';
import type { Wish } from './make-a-wish.service';

type Text = FormControl<string>;

/** The programme decides whether there are address fields. */
export type WishForm = FormGroup<{
  name: Text;
  desc: Text;
  picture: FormControl<string | null>;
  latitude: FormControl<number | null>;
  longitude: FormControl<number | null>;
  address?: Text;
  zipcode?: Text;
  city?: Text;
}>;

/** Starts with the stored input, if any. */
export function wishForm(
  typed: Partial<Wish> | null,
  rules: ProgramValidators | null,
  hasAddress: boolean,
): WishForm {
  // Checks may be null or undefined, as `Validators.compose` skips those.
  const text = (
    name: 'name' | 'desc' | 'address' | 'zipcode' | 'city',
    ...checks: (ValidatorFn | null | undefined)[]
  ) =>
    new FormControl(typed?.[name] ?? '', {
      nonNullable: true,
      validators: Validators.compose(checks),
    });
  // Spreading `false` adds nothing, so without an address the three controls don't exist, and
  // their required checks can't block the form.
  return new FormGroup({
    name: text('name', Validators.required, rules?.['isName']),
    desc: text('desc', Validators.required),
    picture: new FormControl<string | null>(null),
    latitude: new FormControl<number | null>(null),
    longitude: new FormControl<number | null>(null),
    ...(hasAddress && {
      address: text('address', rules?.['isAddress']),
      zipcode: text('zipcode', Validators.required, rules?.['isZipcode']),
      city: text('city', Validators.required, rules?.['isCity']),
    }),
  });
}

/** The API expects the whole address in one line, and its parts as well. */
export function wishOf(form: WishForm): Wish {
  const wish = form.getRawValue();
  const { address, zipcode, city } = wish;
  // Compared with undefined because the street may be empty: "", "9000" and "Gent" give " 9000
  // Gent", with the leading space.
  return address === undefined ? wish : { ...wish, address: [address, zipcode, city].join(' ') };
}
